namespace Tavolix.Events;

/// <summary>An event that has a save section, tuning and a start window, but no rules yet: nothing leads to it.</summary>
public sealed class LavaQuestManager : Singleton<LavaQuestManager>
{
    public void ShowLavaQuest() { }
}
