/*
 * Shows one level as a disc with a number and a bar that leads on to the next slot. InitData fills
 * the slot, and ChangeMode relies on that data to choose the disc, so it has to come later.
 * ResetSlot empties the bar and shows it again, which undoes LastLevelMode.
 */
namespace Tavolix.UiMenus;

/// <summary>One level of the road: its number on a disc that tells how hard it is, and the way on to the next.</summary>
public sealed class SlotLevel : SlotBase<LevelConfig>
{
    public const float Pitch = 136;
    const float Size = 84;

    /// <summary>
    /// The order must match LevelType, since ChangeMode uses the distance from Normal as the index.
    /// </summary>
    static readonly string[] discs = ["normal", "hard", "super-hard", "locked", "played"];

    public required Node WrapContainer { get; init; }
    public required Label TxtLevel { get; init; }
    /// <summary>In the order of <see cref="LevelType"/>, from Normal to Played.</summary>
    public required IReadOnlyList<Picture> SprBg { get; init; }
    public required ProgressBar ProgressBar { get; init; }

    public override void InitData(LevelConfig data)
    {
        // Clears any scale left on the three nodes before the slot takes its new data.
        Node.LocalScale = WrapContainer.LocalScale = trsContent!.LocalScale = new(1);
        base.InitData(data);
        TxtLevel.Text = $"{data.level}";
    }

    public override void ResetSlot()
    {
        ProgressBar.ChangeValue(0);
        ProgressBar.Node.IsActive = true;
    }

    public void AnimLoadLevel(float duration, float timeDelay) => ProgressBar.ChangeValue(1, duration, timeDelay);
    public void OnCurrentLevel() => UIAnimationBase.HighLight(WrapContainer).Forget();
    public void LastLevelMode() => ProgressBar.Node.IsActive = false;

    /// <summary>A hard level shows as one, reached or not.</summary>
    public void ChangeMode(LevelType mode)
    {
        TxtLevel.Node.IsActive = mode != LevelType.Played;
        // A locked Hard level takes its own type and gets disc 1, a locked Normal one gets disc 3,
        // and Played gives disc 4 whatever the type.
        bool showsOwnType = mode == LevelType.Normal || (mode == LevelType.Locked && slotData.levelType != LevelType.Normal);
        imgIcon!.Picture = SprBg[(showsOwnType ? slotData.levelType : mode) - LevelType.Normal];
    }

    public void ComingSoonMode()
    {
        imgIcon!.Picture = SprBg[0];
        TxtLevel.Text = "?";
        TxtLevel.Node.IsActive = true;
    }

    public static SlotLevel Build(Node parent)
    {
        var node = Kit.Area(parent, Size, Size);
        // Centred half a pitch along, at 68, and 136 long, the bar runs from this disc's centre to
        // the point where the next one stands.
        var way = Kit.Bar(node, Pitch, 28).At(Pitch / 2, 0);
        var wrap = Kit.Area(node, Size, Size);
        var disc = Kit.Icon(wrap, $"home/level-{discs[0]}", Size + 12);
        var number = Kit.Text(disc, "", Look.Small).Size(Size - 18, 50).At(0, 5).OneLine();
        return node.Add(new SlotLevel
        {
            imgIcon = disc,
            trsContent = disc.Node,
            WrapContainer = wrap,
            TxtLevel = number,
            SprBg = [.. discs.Select(name => Kit.Picture($"home/level-{name}"))],
            ProgressBar = way.Node.Add(new ProgressBar { progressSlider = way }),
        });
    }
}
