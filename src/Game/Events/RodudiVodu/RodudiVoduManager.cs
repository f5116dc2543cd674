using System.Globalization;

namespace Tavolix.Events;

/// <summary>The weekly hunt: the sets served in won levels fill one stage after the other.</summary>
public sealed class RodudiVoduManager : LiveFeature<RodudiVoduManager>
{
    // Remote values and reports know this event as "skewer hunt", links as "ServiceTime".
    const string Placement = "skewer_hunt";
    const int Ended = 3403;

    public bool IsInitialize { get; private set; }
    public EventPeriod Week { get; private set; }
    /// <summary>The points that the home bar has shown; the prizes up to there have been handed out.</summary>
    public int PreviousTotalProgress { get; set; }
    /// <summary>Whether the points of the last won level were doubled.</summary>
    public bool PreviousHasExtraReward { get; private set; }

    public RodudiVoduSave HuntSave => Save.HuntSave;
    public List<RodudiVoduDataConfig> RodudiVoduDataConfigs => GlobalConfig.rodudiVoduDataConfigs;
    /// <summary>The hunt counts points only in a running week and from its level on. A link can open its window before that.</summary>
    public bool IsLive => IsInitialize && Save.State == RodudiVoduState.Started
        && GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.RodudiVodu);

    static RodudiVoduGlobalConfig GlobalConfig => RodudiVoduGlobalConfig.Instance;
    static RodudiVoduDataSave Save => RodudiVoduDataSave.Instance;

    public async Task Initialize()
    {
        await GlobalConfig.LoadRemoteConfigAsync();
        await Wait.Frame(Life);
        var now = DateTimeManager.UtcNow;
        IsInitialize = GlobalConfig.IsBetweenEvent(now) && RodudiVoduDataConfigs.Count > 0;
        bool isLaunch = Week == default;
        if (!isLaunch && !(IsInitialize && Week.Contains(now))) HandOutRest();
        if (IsInitialize)
        {
            Week = EventPeriod.WeekOf(now);
            if (!Week.StartsAt(Save.LastStartServiceTime)) ResetEventData();
            // On another day of the same week, the home bar has yet to show and pay what was won before it.
            else if (isLaunch) LoadData();
        }
        OnInitializeComplete?.Invoke();
    }

    /// <summary>Pays the prizes that the home bar has not come to before its week was over.</summary>
    void HandOutRest()
    {
        for (int stage = 0; stage < RodudiVoduDataConfigs.Count; stage++)
            if (HuntSave.IsClaimed(stage) && CalculatePreviousRequirementSum(stage + 1) > PreviousTotalProgress)
                RewardManager.Instance.Rewards.AddRange(HandOut(stage));
        LoadData();
        RewardManager.Instance.ShowGifts().Forget();
    }

    /// <summary>Treats the stored points as shown already: prizes that were still owed for them have been paid.</summary>
    public void LoadData()
    {
        HuntSave.EnsureRewardSlots(RodudiVoduDataConfigs.Count);
        PreviousTotalProgress = HuntSave.totalProgress;
    }

    public bool IsBetweenEvent(DateTime now) => Week.Contains(now);

    /// <summary>For a hunt that ends at a stored date. The weekly one stores none, and goes by <see cref="IsLive"/>.</summary>
    public bool ShouldShowEventHome()
    {
        if (Save.State == RodudiVoduState.Ended) return false;
        const DateTimeStyles universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParse(Save.TimeTarget.Value, CultureInfo.CurrentCulture, universal, out _)) return true;
        Log.Error("[RodudiVoduManager] Invalid TimeTarget date.");
        return false;
    }

    public void ResetEventData()
    {
        Save.LastStartServiceTime = Week.StartText;
        HuntSave.ResetHunt();
        Save.State = RodudiVoduState.Started;
        LoadData();
        Save.SaveData();
    }

    /// <summary>Adds a won level's points and claims the stages that they complete. Points beyond the last stage are dropped.</summary>
    public void AddProgress(int amount)
    {
        if (!IsLive) return;
        PreviousHasExtraReward = PlayerResourceManager.Instance.HasInfinityExtraReward;
        int count = RodudiVoduDataConfigs.Count, gain = Math.Max(amount, 0) * (PreviousHasExtraReward ? 2 : 1);
        HuntSave.totalProgress.Value = Math.Min(HuntSave.totalProgress + gain, CalculatePreviousRequirementSum(count));
        for (int index = HuntSave.currentStageIndex; index < count && HuntSave.totalProgress >= CalculatePreviousRequirementSum(index + 1); index++)
        {
            HuntSave.currentStageIndex.Value = index + 1;
            ClaimHunt(index);
        }
        Save.SaveData();
    }

    /// <summary>Claims a reached stage, once, as delayed rewards. The player has them after <see cref="HandOut"/>, or at the next start.</summary>
    public void ClaimHunt(int index)
    {
        if (!IsLive || !CanClaim(index)) return;
        HuntSave.ClaimReward(index);
        foreach (var reward in RodudiVoduDataConfigs[index].rewards) DelayResourceDataSave.Instance.AddResource(reward, Placement, "reward_claim");
        Save.SaveData();
    }

    /// <summary>Pays a claimed stage's delayed rewards.</summary>
    /// <returns>The rewards that were still owed.</returns>
    public List<GameResource> HandOut(int index) =>
        RodudiVoduDataConfigs[index].rewards.FindAll(reward => DelayResourceDataSave.Instance.ClaimDelayResource(reward) > 0);

    public bool CanClaim(int index) => GlobalConfig.IsHuntRewardAvailable(HuntSave, index);
    public bool IsLocked(int index) => HuntSave.currentStageIndex < index;
    public int CheckHuntDone() => GlobalConfig.GetAvailableRewardsCount(HuntSave);

    public int CalculatePreviousRequirementSum(int stageIndex) => RodudiVoduDataConfigs.Take(stageIndex).Sum(stage => stage.rodudiVoduRequire);

    public int CalculateCurrentStageIndex() => StageAt(HuntSave.totalProgress);

    /// <summary>The stage that is being filled at that many points; the last one when all are full.</summary>
    public int StageAt(int total)
    {
        int index = 0;
        while (index < RodudiVoduDataConfigs.Count - 1 && total >= CalculatePreviousRequirementSum(index + 1)) index++;
        return index;
    }

    /// <summary>Shows how much of a stage that many points fill.</summary>
    public void ShowProgress(Slider bar, Label text, int index, float total)
    {
        int need = RodudiVoduDataConfigs[index].rodudiVoduRequire;
        float shown = Math.Clamp(total - CalculatePreviousRequirementSum(index), 0, need);
        bar.Value = shown / Math.Max(need, 1);
        text.Text = $"{MathF.Round(shown)} / {need}";
    }

    public void CountDown(Label label) => label.CountDown(() => Week.Left, _ => FormatTimeRemaining());

    public string FormatTimeRemaining() => IsInitialize && Save.State != RodudiVoduState.Ended ? Week.DaysAndHoursLeft : Kit.Text(Ended);

    public Task ShowEventModal() => GameFeatureManager.Instance.IsFeatureActive(FeatureName.RodudiVodu)
        ? GameWindows.Modals.PushAsync<ModalRodudiVodu>()
        : Task.CompletedTask;
}
