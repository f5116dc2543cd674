using R3;

namespace Tavolix.Events;

/// <summary>
/// Shows the packs of the running event offer, and closes when one is bought or the offer ends. The windows differ in their
/// looks alone.
/// </summary>
public abstract class ModalEventOffer : Modal<ModalEventOfferContext.UIPresenter>;

public sealed class ModalOktoberfest : ModalEventOffer;
public sealed class ModalPackHalloween : ModalEventOffer;

public static partial class ModalEventOfferContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.ButtonClose1.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.ButtonClose2.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.TextTime.CountDown(
                static () => EventOfferManager.Instance.TimeToExpireOfferPack, Countdown.WithLeft, ended: () => CloseAsync().Forget());
            foreach (var pack in View.OfferPackArray) pack.WithPurchaseSuccess(CloseAsync);
        }
    }
}
