using R3;

namespace Tavolix.UiMenus;

/// <summary>One entry of the language list.</summary>
public sealed class LanguageBtn : Component
{
    Action? callback;

    public required Button Button { get; init; }
    /// <summary>Shown on the language in use.</summary>
    public required Node Mark { get; init; }
    public string LanguageCode { get; private set; } = "";

    /// <param name="callback">Runs before the language is stored.</param>
    public void Init(string languageCode, Action callback)
    {
        LanguageCode = languageCode;
        this.callback = callback;
        Button.Label().Text = languageCode;
    }

    public void ChangeLanguage()
    {
        callback?.Invoke();
        SettingDataSave.Instance.SetLanguage(LanguageCode);
    }

    protected override void OnFirstRun() => Button.SetOnClickDestination(ChangeLanguage).RegisterTo(Life);
}
