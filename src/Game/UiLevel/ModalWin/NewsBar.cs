namespace Tavolix.UiLevel;

/// <summary>Shows how far it is to the next level that brings something new.</summary>
public sealed class NewsBar : Component
{
    const int New = 1026;
    /// <summary>The bar fills after the stars have landed.</summary>
    const float Delay = 1.5f, FillSeconds = 0.7f;

    public required Slider Bar { get; init; }
    public required Label Text { get; init; }

    /// <param name="level">The level to play next.</param>
    public void Show(int level)
    {
        var items = ItemGlobalConfig.Instance;
        int[] news = [.. items.BoosterDatas.Select(booster => booster.UnlockLevel), .. items.BlockDatas.Select(block => block.unlockLevel)];
        int last = news.Where(it => it < level).DefaultIfEmpty(1).Max(), next = news.Where(it => it >= level).DefaultIfEmpty().Min();
        Node.IsActive = next > 0;
        if (next == 0) return;
        Bar.MinValue = last;
        Bar.MaxValue = next;
        Bar.Value = level - 1;
        Text.Text = Kit.LevelName(next);
        Tween.Run(level - 1f, level, FillSeconds, value => Bar.Value = value, Ease.OutCubic, owner: this, delay: Delay, onDone: () =>
        {
            if (level == next) GameManager.Instance.GetLocalizeTxt(Text, New);
        });
    }
}
