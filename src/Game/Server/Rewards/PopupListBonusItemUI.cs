using System.Numerics;

namespace Tavolix.Server;

/// <summary>
/// A list of rewards for a speech bubble: the first three side by side, all others in a second line. It sets its own size to what
/// they need.
/// </summary>
public sealed class PopupListBonusItemUI : Component
{
    const int FirstLine = 3;
    const float MinWidth = 260, OneLine = 300, TwoLines = 440, PlusSize = 28;
    /// <summary>The margin that is part of its size. A tooltip adds a margin of its own, so there this one is taken off.</summary>
    static readonly Vector2 air = new(120, 150);

    public BonusItemAssetData bonusItemAssetData { get; init; } = new();
    public required Node line1Trans { get; init; }
    public required Node line2Trans { get; init; }
    public float itemSizeX { get; init; } = 140;

    /// <summary>Shows a prize in a tooltip that points at its box.</summary>
    public static void ShowAt(Place box, IReadOnlyList<BonusItems> prize) => Tooltip.Show(box, bubble =>
    {
        var content = Kit.Area(bubble, 0, 0);
        var list = Build(content);
        list.ShowListBonusItem(prize);
        content.Rect.Size = list.Node.Rect.Size - air;
        return content;
    });

    public static PopupListBonusItemUI Build(Place parent)
    {
        var area = Kit.Area(parent, 0, 0).Named(nameof(PopupListBonusItemUI));
        var lines = Kit.Column(area, 0, 0, spacing: 24).Fill();
        return area.Add(new PopupListBonusItemUI { line1Trans = Line(), line2Trans = Line() });

        Node Line() => Kit.Row(lines, 0, 120, spacing: 0).Node;
    }

    /// <summary>Shows these rewards, or hides the whole list for null.</summary>
    public void ShowListBonusItem(IReadOnlyList<BonusItems>? bonusItems)
    {
        Node.IsActive = bonusItems is not null;
        if (bonusItems is null) return;
        List<BonusItems> first = [.. bonusItems.Take(FirstLine)], second = [.. bonusItems.Skip(FirstLine)];
        line2Trans.IsActive = second.Count > 0;
        Fill(line1Trans, first);
        Fill(line2Trans, second);
        int longest = Math.Max(Math.Max(first.Count, second.Count), 2);
        SetSize(new(itemSizeX * (longest - 1) + MinWidth, second.Count > 0 ? TwoLines : OneLine));
    }

    public void SetSize(Vector2 size)
    {
        Node.Rect.Size = size;
        Layout.ArrangeNow(Node);
    }

    // The children of a line are rewards with a plus sign between each two. Children that a longer list has left behind are hidden.
    void Fill(Node line, List<BonusItems> rewards)
    {
        for (int i = (line.Children.Length + 1) / 2; i < rewards.Count; i++)
        {
            if (i > 0) Kit.Text(line, "+", Look.Text).Size(PlusSize, 2 * PlusSize);
            bonusItemAssetData.GetItemWithType(rewards[i].bonusItemTypes)!.itemPrefabs(line);
        }
        for (int i = 0; i < line.Children.Length; i++)
        {
            var piece = line.Children[i];
            piece.IsActive = i < 2 * rewards.Count - 1;
            if (piece.IsActive) piece.Get<BonusItemUI>()?.SetItemData(rewards[i / 2]);
        }
    }
}
