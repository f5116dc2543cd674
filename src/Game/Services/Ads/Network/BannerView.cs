/*
 * Joins two conditions that may come in either order: Load and Show both end in Appear, which goes
 * on only when a creative is loaded and the banner is wanted. It then picks a spot and puts the
 * view into the AdvertBand.
 */
namespace Tavolix.Services;

/// <summary>A banner, collapsible banner or medium rectangle. It is on screen while it is both loaded and wanted.</summary>
public sealed class BannerView(AdsType kind, AdListener listener)
{
    (string UnitId, Creative Creative)? loaded;
    bool isWanted, isDestroyed;

    public bool IsLoaded => loaded is not null;
    public bool IsLarge { get; private set; }
    public bool CanCollapse => IsLarge && kind == AdsType.COLLAPSIBLE_BANNER;
    /// <summary>Null while it is not on screen.</summary>
    public Spot? Spot { get; private set; }

    public void Load(string unitId)
    {
        if (isDestroyed) return;
        AdvertNetwork.Instance.Load(unitId, creative =>
        {
            if (isDestroyed) return;
            if (creative is null)
            {
                listener.LoadFailed?.Invoke();
                return;
            }
            loaded = (unitId, creative);
            listener.Loaded?.Invoke();
            Appear().Forget();
        });
    }

    public void Show()
    {
        if (isWanted) return;
        isWanted = true;
        IsLarge = kind != AdsType.BANNER;
        Appear().Forget();
    }

    public void Hide()
    {
        isWanted = false;
        // A banner that never came on screen is not reported as hidden.
        if (Spot is null) return;
        Spot = null;
        AdvertBand.Instance.Remove(this);
        listener.Hidden?.Invoke();
    }

    public void Collapse()
    {
        IsLarge = false;
        // Adding it again rebuilds the strip at the small size, so its height falls from 428 to
        // 188 with the margins.
        AdvertBand.Instance.Add(this);
        listener.Collapsed?.Invoke();
    }

    public void Destroy()
    {
        Hide();
        isDestroyed = true;
    }

    async Task Appear()
    {
        if (!isWanted || loaded is not var (unitId, creative)) return;
        var spot = await AdvertNetwork.Instance.NextSpot(creative);
        // NextSpot waits a frame and perhaps for the consent answer, and the banner may have been
        // hidden or destroyed meanwhile.
        if (!isWanted) return;
        // Must be set before Add, which builds the poster from it.
        Spot = spot;
        AdvertBand.Instance.Add(this);
        listener.Displayed?.Invoke();
        if (IsLarge) listener.Expanded?.Invoke();
        listener.Paid?.Invoke(unitId, AdvertNetwork.Revenue);
    }
}
