namespace Tavolix.Services;

/// <summary>Keeps a full-screen advert loaded: tries the unit ids from the first on, one at a time, until one has an advert.</summary>
sealed class AdWaterfall(Component owner, AdsType kind, IReadOnlyList<string> order, AdListener listener)
{
    readonly RetryPause pause = new(owner);
    FullScreenAdvert? loaded;
    bool isLoading;

    public bool IsLoaded => loaded is not null;

    /// <summary>Starts a pass, unless one is running or an advert is there.</summary>
    public void Load()
    {
        if (!isLoading && !IsLoaded && order.Count > 0) LoadAt(0);
    }

    /// <summary>Shows the advert, and loads the next one when it is gone.</summary>
    /// <returns>False when nothing is loaded; the listener is not told then.</returns>
    public bool TryShow()
    {
        if (loaded is not { } advert)
        {
            Load();
            return false;
        }
        loaded = null;
        advert.Show(listener with { Closed = listener.Closed + (_ => Load()), DisplayFailed = listener.DisplayFailed + Load });
        return true;
    }

    void LoadAt(int index)
    {
        isLoading = true;
        AdvertNetwork.Instance.Load(order[index], creative =>
        {
            if (creative is not null)
            {
                loaded = new(kind, order[index], creative);
                isLoading = false;
                pause.Reset();
                listener.Loaded?.Invoke();
                return;
            }
            listener.LoadFailed?.Invoke();
            if (index + 1 < order.Count) LoadAt(index + 1);
            else pause.Then(() => LoadAt(0)).Forget();
        });
    }
}
