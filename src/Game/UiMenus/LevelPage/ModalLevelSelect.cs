/*
 * Drives the Home page: it shows the current level, opens the windows behind the buttons and plays
 * out what the last level has changed. Initialize binds everything to Open, so the bindings end
 * with the page. Other code starts the update through Events.ShowLevelUpdateInfo, which leads to
 * ShowLevelUpdate: it locks Play, waits until the player is at home, flies the feature icons,
 * awaits the feature's progress and unlocks Play again. Events.IsShowingUpdate keeps a second run
 * from starting meanwhile.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The Home page: the next level, and the ways into everything that runs beside the levels.</summary>
public sealed class ModalLevelSelect : Modal<ModalLevelSelectContext.UIPresenter>, IUITabLifecycleEvent
{
    void IUITabLifecycleEvent.Initialize() => UIPresenter.Initialize(new Args()).Forget();
    void IUITabLifecycleEvent.OnTabEnter() { }
    void IUITabLifecycleEvent.OnTabExit() { }
}

public static partial class ModalLevelSelectContext
{
    public static class Events
    {
        /// <summary>Shows what the last level has changed. Empty while the page is not there.</summary>
        public static ref Action? ShowLevelUpdateInfo => ref showLevelUpdateInfo.Value;

        /// <summary>A feature's progress animation, played after the icons have flown. Play stays locked until it has ended.</summary>
        public static ref Func<Task>? ShowFeatureProgress => ref showFeatureProgress.Value;

        /// <summary>True while the changes of the last level are being shown.</summary>
        public static ref bool IsShowingUpdate => ref showingUpdate.Value;

        /// <summary>
        /// The properties above return these values by ref, so += and = on them change the stored
        /// value itself.
        /// </summary>
        static readonly PerWorld<bool> showingUpdate = new(() => false);
        static readonly PerWorld<Action?> showLevelUpdateInfo = new(() => null);
        static readonly PerWorld<Func<Task>?> showFeatureProgress = new(() => null);
    }

    public sealed class UIModel : IAModel
    {
        /// <summary>
        /// Hands on the game manager's own value, so a subscription to it follows the real level.
        /// </summary>
        public ReactiveValue<int> CurrentLevel => GameManager.Instance.Level;
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        const int IconsEach = 3;

        /// <summary>The features in which a won level earns progress, in the order in which their icons fly.</summary>
        static readonly FeatureName[] earning = [FeatureName.Capybara, FeatureName.TeamTreasure, FeatureName.BattlePass, FeatureName.Halloween];

        /// <summary>
        /// Each icon goes back by the callback given to its Setup, once its burst has faded.
        /// </summary>
        readonly MiniPool<MenuBtnAlert> menuBtnAlerts = new();

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            menuBtnAlerts.OnInit(Template.Find(nameof(MenuBtnAlert)), IconsEach, View.AlertParrent);
            // The quest button needs no RegisterTo here: MenuBtn ties the click to its own life,
            // and lets it through only from the unlock level on.
            View.BtnQuest.SetUp(GameFeatureManager.Instance.GetFeatureUnlockLevel(FeatureName.Quest));
            View.BtnQuest.SetOnClickDestination(OpenModalQuest);
            View.BtnPlay.SetOnClickDestination(Play).RegisterTo(Open);
            View.BtnProfile.SetOnClickDestination(OpenModalProfile).RegisterTo(Open);
            View.BtnSetting.SetOnClickDestination(OpenModalSetting).RegisterTo(Open);

            // The caption depends on both the level and the language, so a change of either one
            // redraws it.
            Model.CurrentLevel.ReactiveProperty.Subscribe(_ => ShowLevel()).RegisterTo(Open);
            SettingDataSave.Instance.GetLanguage().ReactiveProperty.Subscribe(_ => ShowLevel()).RegisterTo(Open);
            DailyRewardDataSave.Instance.DailyRewardClaimed.Subscribe(static _ => QuestManager.Instance.CheckShowNoticeQuest()).RegisterTo(Open);
            // The event outlives the page, so the handler has to be taken off when Open ends.
            // Otherwise a closed presenter would still be called.
            Events.ShowLevelUpdateInfo += ShowLevelUpdateInfo;
            Open.Register(() => Events.ShowLevelUpdateInfo -= ShowLevelUpdateInfo);
        }

        public static void OpenModalLavaQuest() => LavaQuestManager.Instance.ShowLavaQuest();

        static Task Play() => GameManager.Instance.TryPlayGame();
        static Task OpenModalQuest() => GameWindows.Modals.PushAsync<ModalQuest>();
        static Task OpenModalProfile() => GameWindows.Modals.PushAsync<ModalProfile>();
        static Task OpenModalSetting() => GameWindows.Modals.PushAsync<ModalSetting>();

        void ShowLevel()
        {
            int level = Model.CurrentLevel;
            View.TxtLevel.Text = Kit.LevelName(level);
            var type = LevelGlobalConfig.Instance.GetLevelConfig(level).levelType;
            View.BtnLevelHard.IsActive = type == LevelType.Hard;
            View.BtnLevelSuperHard.IsActive = type == LevelType.SuperHard;
            QuestManager.Instance.CheckShowNoticeQuest();
        }

        /// <summary>
        /// Does nothing in a level or while an update runs. ShowLevelUpdate sets the flag before
        /// its first await, so two calls in a row cannot both start one.
        /// </summary>
        void ShowLevelUpdateInfo()
        {
            if (!GameManager.Instance.InGame && !Events.IsShowingUpdate) ShowLevelUpdate().Forget();
        }

        async Task ShowLevelUpdate()
        {
            Events.IsShowingUpdate = true;
            View.BtnPlay.IsInteractable = false;
            try
            {
                await Wait.Until(static () => GameManager.Instance.IsAtHome, Open);
                int count = await FlyFeatureIcons();
                // A count of 2 or more means that at least one earning feature is active. Two
                // features give a count of 3 and a further wait of 1.75 seconds.
                if (count >= 2) await Wait.Seconds(count * 0.5 + 0.25, Open);
                if (Events.ShowFeatureProgress is { } showProgress) await showProgress();
                await Wait.Ms(500, Open);
            }
            finally
            {
                // Whatever went wrong on the way, the player sees their coins and can play on.
                Events.IsShowingUpdate = false;
                View.BtnPlay.IsInteractable = true;
                if (!Open.IsCancellationRequested) UICurrencyCoin.ClaimFakeCoin?.Invoke();
            }
            // Reached only when the steps above ran through. A cancelled wait or a failed progress
            // animation leaves the method after the finally block.
            await GameFeatureManager.Instance.ShowCaseFeature();
        }

        /// <returns>One more than the features that got icons.</returns>
        async Task<int> FlyFeatureIcons()
        {
            int count = 1;
            if (!GameManager.Instance.WinLastGame) return count;
            var features = GameFeatureManager.Instance;
            // Setup reads a target's position once, when the icon is prepared, so the columns must
            // have their final places before the loop.
            Layout.ArrangeNow(Window.Node);
            FeatureNews.Show(View.Page, Open).Forget();
            foreach (var feature in earning.Where(features.IsFeatureActive))
            {
                var target = View.Page.IconTargets.GetValueOrDefault(feature);
                // A missing or hidden button gets no icons. This check also keeps null from Setup,
                // which would return without ever running the callback that frees the icon.
                for (int i = 0; i < IconsEach && target is { IsActiveInTree: true }; i++)
                {
                    var icon = menuBtnAlerts.Spawn();
                    // The first feature's icons start after 0.4, 0.55 and 0.7 seconds, and each
                    // further feature's 0.15 later, so the groups overlap.
                    icon.Setup(features.GetFeatureIcon(feature), target, (i + count) * 0.15f + 0.25f, () => menuBtnAlerts.Despawn(icon));
                }
                count++;
            }
            // Long enough for the last burst: with one feature count is 2 and the wait 1.75
            // seconds, while the third icon starts at 0.7 and is gone at 1.725.
            await Wait.Seconds(count * 0.75 + 0.25, Open);
            UICurrencyCoin.ClaimFakeCoin?.Invoke();
            return count;
        }
    }
}
