namespace Tavolix.Services;

/// <summary>
/// The strip at the window's lower edge in which the latest banner stands. The game is given that much less of the window, so a
/// banner covers nothing.
/// </summary>
public sealed class AdvertBand : Singleton<AdvertBand>
{
    const float Margin = 14, SmallHeight = 160, LargeHeight = 400;

    readonly List<BannerView> views = [];
    Node? band;

    /// <summary>Shows the banner in the strip. Called again when the banner has changed.</summary>
    public void Add(BannerView view)
    {
        views.Remove(view);
        views.Add(view);
        Rebuild();
    }

    public void Remove(BannerView view)
    {
        if (views.Remove(view)) Rebuild();
    }

    void Rebuild()
    {
        band?.Destroy();
        band = views is [.., var view] ? Build(view) : null;
        Node.World.ReservedBelow = band?.Rect.Height ?? 0;
    }

    static Node Build(BannerView view)
    {
        float cardHeight = view.IsLarge ? LargeHeight : SmallHeight, height = cardHeight + 2 * Margin;
        var band = Kit.Area(GameWindows.Adverts, Camera.CanvasWidth, height).Bottom(-height).Named(nameof(AdvertBand));
        band.SiblingIndex = 0;   // behind a full-screen advert
        // Wider than any window.
        Kit.Body(band, 10 * Camera.CanvasWidth, height, new ShapeStyle { Top = Look.Well, Bottom = Look.Night }, blocksPointer: true);
        var card = Kit.Body(band, Camera.CanvasWidth - 2 * Margin, cardHeight, Look.Item);
        AdvertPoster.Build(card, view.IsLarge).Show(view.Spot!);
        if (view.CanCollapse) Kit.IconButton(card, Look.Quiet, "close", 80).TopLeft(14, 14).Named("Collapse").Clicked += view.Collapse;
        return band;
    }
}
