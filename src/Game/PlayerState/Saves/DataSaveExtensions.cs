namespace Tavolix.PlayerState;

public static class DataSaveExtensions
{
    /// <summary>Stores the section as it will be when this frame's changes are through. Every change of a section ends with this.</summary>
    public static void SaveData<T>(this T dataSave) where T : class, IDataSave<T> =>
        EventManager.AddEventNextFrame(dataSave.SaveDataImmediate);

    public static void SaveDataImmediate<T>(this T dataSave) where T : class, IDataSave<T> => DataSerializer.SaveDataPrefs(dataSave);
}
