/*
 * Lists what the player would lose by giving up, as a row of icons with texts. Build creates an
 * item for each possible loss and pairs it with a rule. When the container is enabled, it asks the
 * rules in list order and shows the items that apply until the limit is reached, so the order of
 * the list decides what is left out.
 */
namespace Tavolix.UiLevel;

/// <summary>One thing that giving up costs.</summary>
public sealed class UILoseResource : Component
{
    public required ILoseResourceBehaviour LoseResourceBehaviour { get; init; }

    /// <summary>
    /// The rule's answer switches the item on or off and is also returned, so that the container
    /// can count it.
    /// </summary>
    public bool TrySetup() => Node.IsActive = LoseResourceBehaviour.Setup();
}

/// <summary>Shows the first few of what is at stake now; more would be nagging.</summary>
public sealed class UILoseResourceContainer : Component
{
    const int Most = 3;

    public required IReadOnlyList<UILoseResource> LoseResource { get; init; }

    /// <summary>
    /// Runs at each enabling, so the list follows what is at stake at that moment.
    /// </summary>
    protected override void OnEnabled()
    {
        int shown = 0;
        foreach (var resource in LoseResource)
        {
            // Items past the limit are switched off without asking their rule, since they may
            // still be on from before. If life, grill race, ladder and win streak all apply, the
            // win streak is the one hidden.
            if (shown >= Most) resource.Node.IsActive = false;
            else if (resource.TrySetup()) shown++;
        }
    }
}

static class LoseResources
{
    const int Life = 1083, Progress = 2206, WinStreak = 1063, GrillRace = 1304, HalloweenStreak = 3004, HuntPoints = 3407, LadderHeight = 3506;

    public static void Build(Place field)
    {
        var row = Kit.Row(field, 780, 290, 16).Fill(10);
        row.Node.Add(new UILoseResourceContainer
        {
            // What costs most comes first.
            LoseResource =
            [
                Resource("heart", Life, new UILoseLife()),
                Resource("board/pack", Progress, new UILoseProgress()),
                Resource("event-vur-ida", GrillRace, new UILoseVurIda()),
                Resource("event-capybara", LadderHeight, new UILoseJetPack()),
                Resource("flame", WinStreak, new UILoseWinStreak()),
                Resource("event-rodudi-vodu", HuntPoints, new UILoseRodudiVodu()),
                Resource("event-halloween", HalloweenStreak, new UILoseHalloweenWinStreak()),
            ],
        });

        UILoseResource Resource(string icon, int textId, ILoseResourceBehaviour rule)
        {
            var item = Kit.ListItem(row, 244, 280);
            Kit.Icon(item, icon, 150).Top(24);
            Kit.Text(item, textId, Look.SmallText).Size(220, 90).Bottom(8);
            return item.Node.Add(new UILoseResource { LoseResourceBehaviour = rule });
        }
    }
}
