namespace Tavolix.UiMenus;

/// <summary>The on/off switch of one setting. It shows the setting, and leaves changing it to its listener.</summary>
public sealed class ReactiveToggleButton : Component
{
    Action<SettingType, bool>? onSwitchState;
    SettingType settingType;

    public required Toggle Button { get; init; }

    public static ReactiveToggleButton On(Toggle toggle) => toggle.Node.Add(new ReactiveToggleButton { Button = toggle });

    /// <summary>Replaces the previous listener.</summary>
    public void AddListener(ReactiveValue<bool> state, Action<SettingType, bool> onSwitchState, SettingType settingType)
    {
        this.onSwitchState = null;
        this.settingType = settingType;
        Button.IsOn = state.Value;
        this.onSwitchState = onSwitchState;
    }

    protected override void OnCreated() => Button.Changed += SwitchState;

    void SwitchState(bool isOn) => onSwitchState?.Invoke(settingType, isOn);
}
