using R3;

namespace Tavolix.Shell;

public enum HapticPreset { LightImpact, MediumImpact }

/// <summary>
/// Plays haptic presets while the Vibration setting is on. A desktop cannot vibrate; a device that can subscribes to
/// <see cref="Played"/>.
/// </summary>
public sealed class VibrationManager : Singleton<VibrationManager>
{
    public bool IsActive { get; private set; }

    public event Action<HapticPreset>? Played;

    protected override void OnFirstRun()
    {
        SettingDataSave.Instance.GetSettingData(SettingType.Vibration).Value.ReactiveProperty.Subscribe(SetVibration).RegisterTo(Life);
        GamePlayEvent.OnDelivery += FeelDelivery;
    }

    protected override void OnDestroyed() => GamePlayEvent.OnDelivery -= FeelDelivery;

    void FeelDelivery(DeliveryInfo info) => CallHaptic(HapticPreset.LightImpact);

    public void CallHaptic(HapticPreset presetType)
    {
        if (IsActive) Played?.Invoke(presetType);
    }

    public void SetVibration(bool value) => IsActive = value;
}
