using R3;

namespace Tavolix.Events;

/// <summary>The hunt's bar on the home page. After a level it stays as it was until the page lets it show the gain.</summary>
public sealed class RodudiVoduHome : Component
{
    public required HomeBar Bar { get; init; }
    public required RodudiVoduSlotBtn rewardBtnHome { get; init; }
    public required RodudiVoduHomeAnim anim { get; init; }

    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    protected override void OnCreated()
    {
        Bar.Button.SetOnClickDestination(OnOpenEventBtn).RegisterTo(Life);
        ModalLevelSelectContext.Events.ShowFeatureProgress += TryUpdateProgressWithAnimation;
        RodudiVoduManager.FollowStart(OnRodudiVoduInit, Life);
    }

    protected override void OnDestroyed() => ModalLevelSelectContext.Events.ShowFeatureProgress -= TryUpdateProgressWithAnimation;

    static Task OnOpenEventBtn() => Hunt.ShowEventModal();

    void OnRodudiVoduInit()
    {
        ActiveEvent(Hunt.IsLive);
        if (!Hunt.IsLive) return;
        Hunt.CountDown(Bar.Time.Label());
        UpdateToPreviousProgress();
    }

    async Task TryUpdateProgressWithAnimation()
    {
        if (!Hunt.IsLive) return;
        int total = Hunt.HuntSave.totalProgress;
        if (total > Hunt.PreviousTotalProgress) await anim.PlayAddProgressAnimation(this, total);
        else ResetEvent();
    }

    public void ActiveEvent(bool isActive) => Bar.Node.IsActive = isActive;
    public void UpdateToCurrentProgress() => ShowTotal(Hunt.HuntSave.totalProgress);
    public void UpdateToPreviousProgress() => ShowTotal(Hunt.PreviousTotalProgress);
    public void ForceCheckProgressChange(int total, int stage) { }

    /// <summary>Forgets what the bar has shown, and goes to the player's points without an animation.</summary>
    public void ResetEvent()
    {
        Hunt.LoadData();
        UpdateToCurrentProgress();
    }

    /// <summary>Shows the stage that is being filled at that many points.</summary>
    void ShowTotal(int total)
    {
        int stage = Hunt.StageAt(total);
        Hunt.ShowProgress(Bar.Progress, Bar.ProgressText, stage, total);
        rewardBtnHome.Init(Hunt.RodudiVoduDataConfigs[stage]);
    }

    public static void Build(LevelPage page)
    {
        var bar = page.Bar("event-rodudi-vodu", RodudiVoduMenuBtn.Green);
        bar.Node.Hidden();
        bar.Button.Named("Hunt");
        Festival.Medal(bar.RewardPlace, Look.Quiet, 116);
        page.Bars.Add(new RodudiVoduHome
        {
            Bar = bar,
            rewardBtnHome = RodudiVoduSlotBtn.Build(bar.RewardPlace, 104).At(0, 2),
            anim = RodudiVoduHomeAnim.Build(page),
        });
    }
}
