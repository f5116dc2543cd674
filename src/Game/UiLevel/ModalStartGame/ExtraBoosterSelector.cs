using R3;

namespace Tavolix.UiLevel;

/// <summary>The button of a timed start booster.</summary>
public sealed class ExtraBoosterSelector : Component
{
    ExtraBoosterData? boosterData;
    ReactiveValue<float> boosterAmount = new();

    public required SpecialResourceType boosterType { get; init; }
    /// <summary>How long one lasts.</summary>
    public required Label durationTxt { get; init; }
    /// <summary>How many the player owns, on a badge that is gone while there are none.</summary>
    public required Label amountTxt { get; init; }
    public required Node selectedIcon { get; init; }
    public required Image boosterIcon { get; init; }
    public required Button boosterButton { get; init; }

    protected override void OnFirstRun()
    {
        boosterAmount = ResourceDataSave.Instance.GetReactiveValue(boosterType);
        boosterAmount.ReactiveProperty.Subscribe(ChangeAmount).RegisterTo(Life);
        boosterData = ItemGlobalConfig.Instance.GetExtraBoosterData(boosterType);
        boosterButton.IsInteractable = boosterData is not null;
        if (boosterData is null) return;
        boosterIcon.Picture = boosterData.sprite;
        durationTxt.Text = boosterData.Duration;
        boosterButton.SetOnClickDestination(SelectBooster).RegisterTo(Life);
    }

    public void ChangeAmount(float amount)
    {
        amountTxt.Text = $"{(int)amount}";
        amountTxt.Node.Parent!.IsActive = amount > 0;
    }

    /// <summary>Marks or unmarks one that is owned; without one, offers it.</summary>
    public async Task SelectBooster()
    {
        if (selectedIcon.IsActive || boosterAmount > 0) selectedIcon.IsActive = !selectedIcon.IsActive;
        else await GameWindows.Modals.PushAsync<ModalExtraBooster>(boosterData);
    }
}
