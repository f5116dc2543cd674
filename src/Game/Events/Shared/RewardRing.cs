namespace Tavolix.Events;

/// <summary>Shows a prize: its rewards on a ring, or one picture that tells in a bubble what it holds.</summary>
public sealed class RewardRing : Component
{
    public const float Cell = 150;
    /// <summary>The bubble is drawn this much larger than it is measured, so that amounts in its smallest cells can be read.</summary>
    const float BubbleScale = 1.4f;
    const float BubbleSpacing = 10 * BubbleScale;
    const int MostInOneLine = 5;

    public required MainContentReward MainContentReward { get; init; }
    public required Image imageIconReplace { get; init; }
    /// <summary>Says that the picture can be tapped.</summary>
    public required Node InfoMark { get; init; }
    /// <summary>Covers the picture. Its owner binds it, usually to <see cref="ShowRewardDetail"/>.</summary>
    public required Button showRewardDetailBtn { get; init; }

    public IReadOnlyList<GameResource> Rewards { get; private set; } = [];
    /// <summary>The size of the bubble's cells, by the number of rewards.</summary>
    public Func<int, float> DetailCellSize { get; set; } = static count => count switch { < 4 => 120, <= MostInOneLine => 80, _ => 95 };

    /// <param name="width">Several rewards stand a quarter of this away from the middle.</param>
    public static RewardRing Build(Place parent, float width, float iconSize = 170)
    {
        var ring = Kit.Area(parent, width, width).Named("Prize");
        var icon = Kit.Icon(ring, "gift", iconSize).Hidden();
        icon.BlocksPointer = true;
        return ring.Add(new RewardRing
        {
            MainContentReward = ring.Add(new MainContentReward { slotTemplate = static it => Kit.Reward(it, Cell, onTile: false) }),
            imageIconReplace = icon,
            InfoMark = Kit.Icon(icon, "info", iconSize * 0.28f).BottomRight(0, 0).Node,
            showRewardDetailBtn = icon.Add<Button>(),
        });
    }

    /// <param name="icon">Stands for all the rewards, when given.</param>
    public void Show(IReadOnlyList<GameResource> rewards, Picture? icon = null)
    {
        Rewards = rewards;
        imageIconReplace.Picture = icon;
        imageIconReplace.Node.IsActive = icon is not null;
        MainContentReward.InitData(icon is null ? rewards : []);
        ConfigureSlotLayout();
    }

    // The first stands on the right, the others follow against the clock.
    void ConfigureSlotLayout()
    {
        var slots = MainContentReward.slotActive;
        float size = slots.Count switch { 1 => 150, 2 => 110, _ => 100 }, radius = slots.Count > 1 ? Node.Rect.Width / 4 : 0;
        for (int i = 0; i < slots.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / slots.Count);
            slots[i].At(radius * cos, radius * sin).Node.LocalScale = new(size / Cell);
        }
    }

    public void ShowRewardDetail() => Tooltip.Show(imageIconReplace, BuildRewardDetail, new(Unfolds: true));

    Node BuildRewardDetail(Node bubble)
    {
        int columns = Rewards.Count > MostInOneLine ? (Rewards.Count + 1) / 2 : Rewards.Count;
        float cell = DetailCellSize(Rewards.Count) * BubbleScale;
        var list = Kit.Rewards(bubble, columns * (cell + BubbleSpacing) - BubbleSpacing, cell, onTile: false);
        list.Get<Grid>()!.Spacing = new(BubbleSpacing);
        list.InitData(Rewards);
        return list.Node;
    }
}
