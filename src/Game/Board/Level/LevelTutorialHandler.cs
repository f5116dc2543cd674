/*
 * Points the hand at a move that completes a set. After its first run it waits until the grills
 * are open, then searches the board, and it searches again whenever OnCheckResetTutorial is
 * raised. The two static checks judge one grill each: one finds a pair with a free slot, the other
 * a single matching skewer. WithCurrentLevel must be called before the first run, because the wait
 * reads the level.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Board;

/// <summary>Teaches the game's one move in the first level: it looks for a pair and for the skewer that completes it.</summary>
public sealed class LevelTutorialHandler : Component
{
    public Level CurrentLevel { get; private set; } = null!;
    public HandTutorial HandTutorial { get; set; } = null!;

    public LevelTutorialHandler WithCurrentLevel(Level level)
    {
        CurrentLevel = level;
        return this;
    }

    protected override void OnFirstRun()
    {
        GamePlayEvent.OnCheckResetTutorial += TryActiveSuggestionTutorial;
        WaitLevelLoadingAndSuggestion().Forget();
    }

    protected override void OnDestroyed() => GamePlayEvent.OnCheckResetTutorial -= TryActiveSuggestionTutorial;

    async Task WaitLevelLoadingAndSuggestion()
    {
        await Wait.Until(LevelLoaded, Life);
        TryActiveSuggestionTutorial();
    }

    /// <summary>
    /// A single grill that is not open holds the tutorial back.
    /// </summary>
    bool LevelLoaded() => CurrentLevel.GrillArray.All(grill => grill.GrillState == GrillState.Open);

    void TryActiveSuggestionTutorial()
    {
        // The first match in array order wins. A grill cannot be its own partner, since it holds
        // two of the skewer and Has1Skewer accepts exactly one.
        foreach (var pair in CurrentLevel.GrillArray)
            if (Has2SameSkewerGroup(pair.GrillSlots, out int skewerID, out var empty))
                foreach (var partner in CurrentLevel.GrillArray)
                    if (Has1Skewer(partner.GrillSlots, skewerID, out var single))
                    {
                        HandTutorial.SetActive(true).WithId(skewerID).WithAction(single, empty);
                        return;
                    }
        HandTutorial.SetActive(false);
    }

    public static bool Has2SameSkewerGroup(GrillSlot[] slots, out int skewerID, [NotNullWhen(true)] out GrillSlot? emptyGrillSlot)
    {
        // -1 means that no skewer has been seen yet. 7, 7, empty succeeds with 7; 7, 8, empty and
        // 7, empty, empty fail, and so does 7, 7, 7 for want of a free slot. The out values count
        // only when the result is true.
        skewerID = -1;
        emptyGrillSlot = null;
        if (slots.Length != 3) return false;
        foreach (var slot in slots)
        {
            if (!slot.TryGetASkewer(out var skewer))
            {
                if (emptyGrillSlot is not null) return false;
                emptyGrillSlot = slot;
            }
            else if (skewerID == -1) skewerID = skewer.SkewerID;
            else if (skewerID != skewer.SkewerID) return false;
        }
        return emptyGrillSlot is not null;
    }

    public static bool Has1Skewer(GrillSlot[] slots, int skewerID, [NotNullWhen(true)] out GrillSlot? grillSlot)
    {
        grillSlot = null;
        if (slots.Length != 3) return false;
        foreach (var slot in slots)
        {
            if (!slot.TryGetASkewer(out var skewer) || skewer.SkewerID != skewerID) continue;
            // A second match spoils the result: looking for 7, the slots 7, 3, empty succeed but
            // 7, 7, 3 do not.
            if (grillSlot is not null)
            {
                grillSlot = null;
                return false;
            }
            grillSlot = slot;
        }
        return grillSlot is not null;
    }
}
