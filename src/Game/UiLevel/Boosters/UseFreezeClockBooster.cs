/*
 * Holds the level while the booster's icon fills up, then swaps the icon for the frozen clock and
 * lets the level run again. From creation on it also listens to the level's additional time, which
 * drives the slider and the text. That same value ends the show: when it reaches zero, the frozen
 * clock fades out and the snow stops.
 */
using R3;

namespace Tavolix.UiLevel;

/// <summary>Freezes the level's clock, and shows for how long.</summary>
public sealed class UseFreezeClockBooster : UseBooster
{
    const float FillDelay = 0.5f, SwitchSeconds = 0.15f;

    int shownSeconds;

    public Image FreezeIcon = null!;
    /// <summary>The frozen clock, and the booster's icon before it.</summary>
    public Group EffectingObj = null!, BoosterCG = null!;
    public Node BoosterTrs = null!, BoosterRoot = null!, BoosterDrop = null!;
    public Slider TimerSlider = null!;
    public Label TimerTxt = null!;
    public Particles Snow = null!;
    public float FillTime = 0.8f;

    /// <summary>Seconds that one use freezes.</summary>
    public float TotalEffect { get; private set; }

    protected override void OnCreated()
    {
        TotalEffect = ItemGlobalConfig.Instance.GetBoosterData(BoosterType.FreezeClock)!.Effect;
        EffectingObj.Alpha = BoosterCG.Alpha = 0;
        // A reactive property hands over its current value on subscribing, so TotalEffect, the
        // divisor for the slider, and the alphas are set before this.
        Level.RemainingAdditionalTime.ReactiveProperty.Subscribe(UpdateAdditionalTime).RegisterTo(Life);
    }

    public override async Task ShowBooster()
    {
        HoldLevel();
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxBoosterFreezeClock, FillDelay);
        BoosterCG.Alpha = 1;
        EffectingObj.Alpha = 0;
        FreezeIcon.FillAmount = 0;
        BoosterTrs.Position = BoosterRoot.Position;
        // The effect starts from onDone, when the icon is full: 0.5 + 0.8 = 1.3 seconds after the
        // call with the default FillTime.
        await Tween.Run(0f, 1f, FillTime, amount => FreezeIcon.FillAmount = amount, owner: this, delay: FillDelay, onDone: OnUseBooster);
    }

    public override void OnUseBooster()
    {
        base.OnUseBooster();
        Log.Info("FreezeClock Booster Start Effect");
        Show(EffectingObj, 0, 1);
        Snow.Play();
        // The icon moves to its drop place only after it has faded out, so the jump is not seen.
        Show(BoosterCG, 1, 0, () => BoosterTrs.Position = BoosterDrop.Position);
        Level.PauseGame(false);
        Level.SetBlockInput(false);
        GameGlobalEvent.OnUseBoosterFreezeTime?.Invoke();
        ScreenInGameContext.Events.HideBoosterSelected?.Invoke();
    }

    /// <summary>Comes every frame while the clock is frozen.</summary>
    public void UpdateAdditionalTime(float seconds)
    {
        if (seconds <= 0)
        {
            // Zero can arrive when nothing is shown; the fade would then flash the clock up from
            // full alpha.
            if (EffectingObj.Alpha > 0) Show(EffectingObj, 1, 0);
            Snow.Stop();
            return;
        }
        TimerSlider.Value = seconds / TotalEffect;
        int whole = (int)seconds;
        // The slider follows each value, but the text is rebuilt only when the whole second
        // changes: 75.4 gives 75 and reads "01:15".
        if (whole == shownSeconds) return;
        shownSeconds = whole;
        TimerTxt.Text = $"{whole / 60:00}:{whole % 60:00}";
    }

    // Whole numbers: it is there or it is not.
    void Show(Group group, int from, int to, Action? done = null) =>
        Tween.Run(from, to, SwitchSeconds, alpha => group.Alpha = alpha, owner: this, onDone: done);
}
