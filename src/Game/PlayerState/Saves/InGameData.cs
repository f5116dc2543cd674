/*
 * Owns one object per save section, keyed by its type; the properties and Get are typed views of
 * that table. Loading goes through Replace, which swaps each section for the one read from
 * preferences or files and then mends it. Saving only queues each section for the next frame, so
 * nothing is written yet when SaveAllData returns.
 */
namespace Tavolix.PlayerState;

/// <summary>The player's whole save, with one property for each section.</summary>
public sealed class InGameData
{
    /// <summary>
    /// The property list itself is the registry: a public property of its type is what enters a
    /// section here. Each property type must be a section with a parameterless constructor and
    /// occur once, or building the table throws.
    /// </summary>
    readonly Dictionary<Type, ISaveSection> sections = typeof(InGameData).GetProperties()
        .ToDictionary(property => property.PropertyType, property => (ISaveSection)Activator.CreateInstance(property.PropertyType)!);

    public UserProfileDataSave UserProfileDataSave => Get<UserProfileDataSave>();
    public ResourceDataSave ResourceDataSave => Get<ResourceDataSave>();
    public SettingDataSave SettingDataSave => Get<SettingDataSave>();
    public QuestDataSave QuestData => Get<QuestDataSave>();
    public RodudiVoduDataSave RodudiVoduDataSave => Get<RodudiVoduDataSave>();
    public VovadeZazuzazoDataSave VovadeZazuzazoDataSave => Get<VovadeZazuzazoDataSave>();
    public ProfileDataSave ProfileDataSave => Get<ProfileDataSave>();
    public LavaQuestDataSave LavaQuestDataSave => Get<LavaQuestDataSave>();
    public MailBoxDataSave MailBoxDataSave => Get<MailBoxDataSave>();
    public DailyRewardDataSave DailyRewardDataSave => Get<DailyRewardDataSave>();
    public DelayResourceDataSave DelayResourceDataSave => Get<DelayResourceDataSave>();
    public GamePersistentDataSave GamePersistentDataSave => Get<GamePersistentDataSave>();
    public VurIdaDataSave VurIdaDataSave => Get<VurIdaDataSave>();
    public BattlePassDataSave BattlePassDataSave => Get<BattlePassDataSave>();
    public MoonCakeDataSave MoonCakeDataSave => Get<MoonCakeDataSave>();
    public EffectNameDataSave EffectNameDataSave => Get<EffectNameDataSave>();
    public HalloweenDataSave HalloweenDataSave => Get<HalloweenDataSave>();

    public T Get<T>() where T : DataSave<T>, new() => (T)sections[typeof(T)];

    public void LoadData() => Replace(static section => section.FromPreferences());

    /// <summary>From the files that older versions kept.</summary>
    public void LoadDataFromFile() => Replace(static section => section.FromFile());

    public void SaveAllData()
    {
        foreach (var section in sections.Values) section.Save();
    }

    void Replace(Func<ISaveSection, ISaveSection> load)
    {
        // Walks a copy, since the loop writes to the dictionary.
        foreach (var (type, section) in sections.ToArray())
        {
            var loaded = load(section);
            // In place before Mend runs, so a Mend that goes through Get meets the loaded section.
            sections[type] = loaded;
            loaded.Mend();
        }
    }
}
