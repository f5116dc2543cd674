/*
 * Fits the rescue view to the reason for the loss: a LoseContext that starts with "missed" gets
 * the text and picture of a lost order, any other those of a wait that was too long. ContinueGame
 * skips the character before the level resumes, without extra time.
 */
namespace Tavolix.UiLevel;

/// <summary>Offers to go on without the guest or rider on whom the level was lost.</summary>
public abstract class LoseByCharacterPresenter : LosePresenter
{
    public const int Offer = 2205;
    const int WaitedTooLong = 43, OrderIsGone = 287;

    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        bool isOrderGone = Model.LoseContext.StartsWith("missed", StringComparison.Ordinal);
        View.ReasonTxt.SetLocalizeText(isOrderGone ? OrderIsGone : WaitedTooLong);
        View.Picture!.Picture = Kit.Picture(isOrderGone ? "board/plate" : "clock");
        View.ShowGuest();
    }

    public override Task WillPopEnter(Args args) => PlaySound();

    protected override void ContinueGame()
    {
        DeliveryManager.Instance.TrySkipDeliveryCharacter();
        GoOn(addTime: false);
    }
}
