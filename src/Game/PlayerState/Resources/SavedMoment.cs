namespace Tavolix.PlayerState;

/// <summary>A moment that is stored as text each time it moves.</summary>
sealed class SavedMoment(string stored, Action<ResourceDataSave, string> store)
{
    DateTime value = DataTimeHelper.StringToDateTime(stored);

    public DateTime Value
    {
        get => value;
        set
        {
            this.value = value;
            store(ResourceDataSave.Instance, DataTimeHelper.DateTimeToString(value));
            ResourceDataSave.Instance.SaveData();
        }
    }

    public TimeSpan Left => value - DateTimeManager.UtcNow;
}
