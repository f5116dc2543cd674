using R3;

namespace Tavolix.UiLevel;

/// <summary>The way to a booster that comes along into every level for a while.</summary>
public sealed class ExtraBoosterSelector : Component
{
    ExtraBoosterData? boosterData;

    public required SpecialResourceType boosterType { get; init; }
    /// <summary>How long one lasts.</summary>
    public required Label amountTxt { get; init; }
    public required Image boosterIcon { get; init; }
    public required Button boosterButton { get; init; }

    protected override void OnFirstRun()
    {
        boosterData = ItemGlobalConfig.Instance.GetExtraBoosterData(boosterType);
        boosterButton.IsInteractable = boosterData is not null;
        if (boosterData is null) return;
        boosterIcon.Picture = boosterData.sprite;
        amountTxt.Text = boosterData.Duration;
        boosterButton.SetOnClickDestination(SelectBooster).RegisterTo(Life);
    }

    public Task SelectBooster() => ModalContainer.Find("Modals").PushAsync<ModalExtraBooster>(boosterData);
}
