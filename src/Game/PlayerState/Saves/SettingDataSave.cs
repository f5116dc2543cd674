namespace Tavolix.PlayerState;

/// <summary>The player's switches and language.</summary>
public sealed class SettingDataSave : SharedDataSave<SettingDataSave>
{
    public List<SettingData> SettingDatas { get; set; } = [];
    /// <summary>Name of the language. Missing until it is first asked for.</summary>
    public ReactiveValue<string>? Language { get; set; }

    public override void Mend()
    {
        if (Language is { Value.Length: > 0 } && !Enum.IsDefined(typeof(SystemLanguage), Language.Value))
            Language.Value = nameof(SystemLanguage.English);
    }

    /// <summary>A switch that was never touched is on.</summary>
    public SettingData GetSettingData(SettingType type)
    {
        var data = SettingDatas.Find(data => data.Type == type);
        if (data is null)
        {
            data = new(type, true);
            SettingDatas.Add(data);
        }
        return data;
    }

    public void SetSettingValue(SettingType type, bool value)
    {
        GetSettingData(type).Value.Value = value;
        this.SaveData();
    }

    /// <summary>At first the device's, if the game speaks it. Watch the one given here, not an earlier one.</summary>
    public ReactiveValue<string> GetLanguage()
    {
        if (!string.IsNullOrEmpty(Language?.Value)) return Language;
        return Language = new($"{LanguageGlobalConfig.Instance.GetLanguage(DeviceLanguage)}");
    }

    static SystemLanguage DeviceLanguage => World.Current.Language switch
    {
        "de" => SystemLanguage.German,
        "es" => SystemLanguage.Spanish,
        "fr" => SystemLanguage.French,
        "ru" => SystemLanguage.Russian,
        "vi" => SystemLanguage.Vietnamese,
        _ => SystemLanguage.English,
    };

    public void SetLanguage(string language)
    {
        if (string.IsNullOrEmpty(Language?.Value)) Language = new(language);
        else Language.Value = language;
        this.SaveData();
    }
}

public enum SettingType { None, Music, Sound, Vibration }

public sealed class SettingData(SettingType type, bool value)
{
    public SettingData() : this(default, default) { }

    public SettingType Type = type;
    public ReactiveValue<bool> Value { get; set; } = new(value);
}
