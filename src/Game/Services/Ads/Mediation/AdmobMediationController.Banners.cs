/*
 * Keeps a view for each of three banner kinds, built on demand and held in its own field. The Init
 * methods hand the listener to the base class and start a load; showing marks a view as wanted,
 * and it appears once a load has succeeded. The banner and the collapsible banner take their ids
 * from schedules that their own load results move. Only the banner retries a failed load by
 * itself.
 */
namespace Tavolix.Services;

// The banner, the collapsible banner and the medium rectangle.
public sealed partial class AdmobMediationController
{
    BannerView? banner, collapsible, rectangle;

    public override void InitBannerAds(AdListener listener)
    {
        // Must come first, because CreateBannerView reads Banner and the view keeps the listener
        // it is built with.
        base.InitBannerAds(listener);
        RequestBannerAds();
        if (SDKSetup.Instance.isBannerShowingOnStart) ShowBannerAds();
    }

    public override void RequestBannerAds() => (banner ??= CreateBannerView()).Load(Setup.BannerAdUnitID.ID);

    public override void ShowBannerAds()
    {
        if (banner is null) RequestBannerAds();
        banner!.Show();
    }

    public override void HideBannerAds() => banner?.Hide();
    public override bool IsBannerLoaded() => banner is not null;

    public override void DestroyBannerAds()
    {
        banner?.Destroy();
        // A destroyed view ignores Load, so the field is cleared to have the next request build a
        // new one.
        banner = null;
    }

    /// <summary>A failed banner tries its next id at once, and pauses when all have failed.</summary>
    BannerView CreateBannerView()
    {
        var schedule = Setup.BannerAdUnitID;
        var pause = new RetryPause(this);
        var listener = Scheduled(Paying(Banner, "Banner"), schedule);
        BannerView? view = null;
        return view = new(AdsType.BANNER, listener with
        {
            Loaded = listener.Loaded + pause.Reset,
            LoadFailed = listener.LoadFailed + (() =>
            {
                // Scheduled has put ChangeID ahead of this handler, so currentID already stands
                // for the next id. With three ids, failures at 0 and 1 retry at once; the failure
                // at 2 leads back to 0 and waits 2 seconds, or 4 after a second full round.
                if (schedule.currentID > 0) Retry();
                else pause.Then(Retry).Forget();
            }),
        });

        // If the view was destroyed during the pause, its Load does nothing.
        void Retry() => view!.Load(schedule.ID);
    }

    public override void InitCollapsibleBannerAds(AdListener listener)
    {
        base.InitCollapsibleBannerAds(listener);
        RequestCollapsibleBannerAds(SDKSetup.Instance.isShowingOnStartCollapsibleBanner);
    }

    public override void RequestCollapsibleBannerAds(bool isOpenOnStart)
    {
        // Show does nothing on a view already wanted, so a collapsed banner would stay small; a
        // new view starts large again.
        DestroyCollapsibleBannerAds();
        collapsible = CreateCollapsibleBannerView();
        RefreshCollapsibleBannerAds();
        if (isOpenOnStart) collapsible.Show();
    }

    BannerView CreateCollapsibleBannerView() => new(AdsType.COLLAPSIBLE_BANNER, Scheduled(CollapsibleBanner, Setup.CollapsibleBannerAdUnitID));

    public override void RefreshCollapsibleBannerAds() => collapsible?.Load(Setup.CollapsibleBannerAdUnitID.ID);
    public override void ShowCollapsibleBannerAds() => RequestCollapsibleBannerAds(isOpenOnStart: true);
    public override void HideCollapsibleBannerAds() => collapsible?.Hide();
    public override bool IsCollapsibleBannerLoaded() => collapsible is not null;

    public override void DestroyCollapsibleBannerAds()
    {
        collapsible?.Destroy();
        collapsible = null;
    }

    public override void InitRMecAds(AdListener listener)
    {
        base.InitRMecAds(listener);
        (rectangle ??= CreateMRECAdsView(listener)).Load(Setup.MrecAdUnitID.ID);
    }

    BannerView CreateMRECAdsView(AdListener listener) => new(AdsType.MREC, Paying(listener, "mrec"));

    public override void ShowMRecAds() => rectangle?.Show();
    public override void HideMRecAds() => rectangle?.Hide();
    public override bool IsMRecLoaded() => rectangle is not null;

    /// <summary>The same listener, with the schedule moved on by a failure and back to its first id by a success.</summary>
    static AdListener Scheduled(AdListener listener, AdScheduleUnitID schedule) =>
        listener with { Loaded = schedule.Refresh + listener.Loaded, LoadFailed = schedule.ChangeID + listener.LoadFailed };
}
