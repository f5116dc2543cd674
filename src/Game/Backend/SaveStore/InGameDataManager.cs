namespace Tavolix.Backend;

/// <summary>Owns the player's save and finds it in the store that this device has used last.</summary>
public sealed class InGameDataManager : DDOLSingleton<InGameDataManager>
{
    const string VersionKey = "DataVersion";
    /// <summary>The sections are in the preferences; before, each had a file.</summary>
    const int InPreferences = 1;

    public InGameData InGameData { get; private set; } = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        Node.SetParent(Node.World.Persistent);
        Add<EventManager>();   // saves wait for it
        LoadData();
    }

    public void LoadData()
    {
        // The version is written together with the sections. Where there are sections and no version, the version was lost.
        var preferences = Node.World.Preferences;
        if (preferences.GetInt(VersionKey, preferences.Has(nameof(UserProfileDataSave)) ? InPreferences : 0) == InPreferences)
        {
            InGameData.LoadData();
            return;
        }
        InGameData.LoadDataFromFile();
        // Added before the sections are, so it runs after them: a run that ends too early reads the files again.
        EventManager.AddEventNextFrame(() => preferences.SetInt(VersionKey, InPreferences));
        InGameData.SaveAllData();
    }

    /// <summary>Everything back to the start, for developers.</summary>
    public void ClearData()
    {
        EventManager.ExecuteNextFrameEvents();   // else what waits would store the old sections over the new ones
        InGameData = new();
        InGameData.SaveAllData();
    }
}
