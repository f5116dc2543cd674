/*
 * Shows five levels in a row and rebuilds them whenever the player's level changes. Show gives the
 * slots their configs through InitData, then sets each slot's look by its place.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The levels just behind and ahead of the player, so that a hard one is seen coming.</summary>
public sealed class LevelRoad : MainContentBase<SlotLevel, LevelConfig>
{
    const int Shown = 5, Behind = 1;

    public static LevelRoad Build(Place parent)
    {
        var row = Kit.Row(parent, Shown * SlotLevel.Pitch, 84, SlotLevel.Pitch - 84);
        return row.Node.Add(new LevelRoad { slotTemplate = SlotLevel.Build });
    }

    /// <summary>
    /// Subscribing also delivers the present level, so the row is filled at once.
    /// </summary>
    protected override void OnFirstRun() => GameManager.Instance.Level.ReactiveProperty.Subscribe(Show).RegisterTo(Life);

    void Show(int current)
    {
        // Level 7 shows 6 to 10. Level 1 has none behind it and shows 1 to 5, as level 2 does.
        int first = Math.Max(current - Behind, 1);
        InitData(Enumerable.Range(first, Shown).Select(LevelGlobalConfig.Instance.GetLevelConfig));
        foreach (var (index, slot) in slotActive.Index())
        {
            // Relies on the active slots standing in the order of the configs given to InitData.
            int level = first + index;
            slot.ChangeMode(level < current ? LevelType.Played : level == current ? LevelType.Normal : LevelType.Locked);
            if (level < current) slot.AnimLoadLevel(0.5f, 0.6f);
            if (level != current) continue;
            slot.trsContent!.LocalScale = new(1.25f);
            slot.OnCurrentLevel();
        }
        slotActive[^1].LastLevelMode();
    }
}
