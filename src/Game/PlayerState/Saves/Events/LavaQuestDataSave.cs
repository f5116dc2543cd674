namespace Tavolix.PlayerState;

/// <summary>The save section of the lava quest, which has no rules yet.</summary>
public sealed class LavaQuestDataSave : DataSave<LavaQuestDataSave>
{
    public LavaQuestState State { get; set; }
    public string LastConfigStartDate { get; set; } = "";
    public int LastConfigEventDuration { get; set; }
    public bool LastConfigLoopEvent { get; set; }
}

public enum LavaQuestState { NotStarted, Started, Cooldown, Ended }
