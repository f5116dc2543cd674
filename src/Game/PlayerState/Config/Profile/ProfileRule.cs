namespace Tavolix.PlayerState;

/// <summary>The rule by which an avatar, frame, badge or name effect is unlocked.</summary>
public abstract class ProfileRule
{
    public RequireToUnlock requireToUnlock;
    public int levelRequire;
    /// <summary>What the player reads about it, within a sentence of the game's texts.</summary>
    public string HowToCollect = "";
    /// <summary>Among owned ones, the highest comes first.</summary>
    public int priorityLevel;

    internal T CopyTo<T>(T item, bool isUnlocked) where T : ProfileItem
    {
        item.IsUnlocked = isUnlocked;
        item.HowToCollect = HowToCollect;
        item.requireToUnlock = requireToUnlock;
        item.levelRequire = levelRequire;
        item.priorityLevel = priorityLevel;
        return item;
    }
}
