/*
 * Moves a scroll view from one package to the next on a repeating timer. Enabling it goes back to
 * the first page and starts an endless tween that counts the pages; each of its loops may start a
 * second, short tween that does the scrolling, and disabling cancels both. A drag has precedence:
 * it prevents a new turn and stops one that is under way.
 */
namespace Tavolix.UiLevel;

/// <summary>Packages beside each other. It turns to the next one by itself, unless the player turns it.</summary>
public sealed class BundleCarousel : Component
{
    const float PageSeconds = 3, TurnSeconds = 0.5f;

    TweenHandle pages, moveBundleHandle;

    public required ScrollView BundlesScrollRect { get; init; }
    public required ScrollRectDragCheck ScrollRectDragCheck { get; init; }
    public required IReadOnlyList<UIShopPack> ShopPacks { get; init; }
    public required IReadOnlyList<Label> ReviveTimeForBundles { get; init; }

    int BundleCount => ShopPacks.Count;

    /// <param name="onPurchased">Runs when any of them is bought.</param>
    /// <param name="reviveTime">Seconds that each gives on top.</param>
    public void Init(Action onPurchased, float reviveTime)
    {
        foreach (var pack in ShopPacks) pack.Init(onPurchased, showReward: false, reInit: true);
        foreach (var text in ReviveTimeForBundles) text.Text = $"+{reviveTime}s";
    }

    protected override void OnEnabled() => RunBundlesAnimation();

    void RunBundlesAnimation()
    {
        int loopCount = 0;
        BundlesScrollRect.HorizontalPosition = 0;
        // This tween moves nothing; it is a clock whose onLoop comes every 3 seconds.
        pages = Tween.Run(0f, 1f, PageSeconds, owner: this, loops: -1, onLoop: () =>
        {
            loopCount++;
            TryChangeBundle(loopCount);
        });
    }

    protected override void OnDisabled()
    {
        pages.Cancel();
        moveBundleHandle.Cancel();
    }

    void TryChangeBundle(int loopCount)
    {
        // The skipped turn has been counted all the same, so the next one goes to the page that is
        // due by then, not to the neighbour of the one dragged to.
        if (ScrollRectDragCheck.IsDragging) return;
        moveBundleHandle.Cancel();
        // Turns the page into a scroll position from 0 to 1. With three packages, loops 1, 2 and 3
        // give 0.5, 1 and 0, so the last is followed by the first. It takes at least two packages,
        // as a single one makes the divisor zero.
        float target = loopCount % BundleCount / (BundleCount - 1f);
        moveBundleHandle = Tween.Run(BundlesScrollRect.HorizontalPosition, target, TurnSeconds, UpdateBundlePosition, Ease.InOutCubic, this);
    }

    void UpdateBundlePosition(float value)
    {
        if (ScrollRectDragCheck.IsDragging) moveBundleHandle.Cancel();
        else BundlesScrollRect.HorizontalPosition = value;
    }
}
