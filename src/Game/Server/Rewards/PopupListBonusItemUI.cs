using System.Numerics;

namespace Tavolix.Server;

/// <summary>A bubble as large as the rewards that it lists: three on its first line, the rest on a second.</summary>
public sealed class PopupListBonusItemUI : Component
{
    const int FirstLine = 3;
    const float MinWidth = 260, OneLine = 300, TwoLines = 440, PlusSize = 28;

    public BonusItemAssetData bonusItemAssetData { get; init; } = new();
    public required Node line1Trans { get; init; }
    public required Node line2Trans { get; init; }
    public float itemSizeX { get; init; } = 140;

    /// <summary>It grows upwards from the middle of its lower edge, where its tail is: place it by that point.</summary>
    public static PopupListBonusItemUI Build(Place parent)
    {
        var area = Kit.Area(parent, 0, 0).Named(nameof(PopupListBonusItemUI));
        area.Rect.Pivot = new(0.5f, 0);
        var bubble = Kit.Bubble(area, 0, 0, tailAt: 0.5f).Fill(new Edges(20, 50, 20, 44));
        var lines = Kit.Column(bubble, 0, 0, spacing: 24).Fill();
        return area.Add(new PopupListBonusItemUI { line1Trans = Line(), line2Trans = Line() });

        Node Line() => Kit.Row(lines, 0, 120, spacing: 0).Node;
    }

    /// <summary>Without a list the bubble hides.</summary>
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

    // A line reads cell, plus, cell; what is left over from a longer list stays, hidden.
    void Fill(Node line, List<BonusItems> rewards)
    {
        for (int i = (line.Children.Length + 1) / 2; i < rewards.Count; i++)
        {
            if (i > 0) Kit.Icon(line, "plus", PlusSize);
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
