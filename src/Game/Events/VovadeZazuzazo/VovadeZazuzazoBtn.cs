/*
 * Puts the event's button on the home page, with a countdown, a badge and a mark for what is new.
 * The button reads whether the event runs from the manager, and whether its window was opened from
 * the save. A tap pushes the window, whose presenter then sets the opened flag, and that flag lets
 * the badge appear.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Leads from the home page to the week's pans.</summary>
public sealed class VovadeZazuzazoBtn() : EventMenuBtn(FeatureName.VovadeZazuzazo)
{
    protected override ReactiveProperty<bool> IsInitialize => VovadeZazuzazoManager.Instance.IsInitialize;
    protected override ReactiveProperty<bool> IsFirstOpenEvent => VovadeZazuzazoDataSave.Instance.IsFirstOpenEvent;

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Right, "vovade-zazuzazo", Look.Colored(0xFF6FDCA0, 0xFF1F8F62));
        page.IconTargets[FeatureName.VovadeZazuzazo] = face.Button.Node;
        var time = face.Caption();
        face.Node.Add(new VovadeZazuzazoNotification { MainNotification = face.Badge().Node });
        face.As(new VovadeZazuzazoBtn { TextTime = time.Label(), newFeatureIcon = face.NewMark() });
    }

    protected override Task OpenWindow() =>
        GameWindows.Modals.PushAsync<ModalVovadeZazuzazo>(VovadeZazuzazoDataSave.Instance.currentRewardIndex.Value);

    protected override void UpdateTimeText() => TextTime.Text = VovadeZazuzazoManager.Instance.FormatTimeRemaining();
}

/// <summary>The next pan costs no money. Until the window was opened, the new mark stands in its place.</summary>
public sealed class VovadeZazuzazoNotification : PolledNotification
{
    /// <summary>
    /// Despite its name, the flag turns true when the window has been opened. A finished chain has
    /// no next pan, so the pattern fails on null and the badge stays away; a pan that costs an
    /// advert still counts.
    /// </summary>
    public override bool IsShow =>
        VovadeZazuzazoDataSave.Instance.IsFirstOpenEvent.Value && VovadeZazuzazoManager.Instance.NextPan is { isIAP: false };
}
