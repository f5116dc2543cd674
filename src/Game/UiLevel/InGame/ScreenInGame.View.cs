using SkiaSharp;

namespace Tavolix.UiLevel;

/// <summary>What the screen shows while a booster is at work.</summary>
/// <param name="HideContent">Goes when the booster has done its work; otherwise it has something to show for longer.</param>
public sealed record UIUseBooster(BoosterType BoosterType, UseBooster UseBooster, bool HideContent = true);

public static partial class ScreenInGameContext
{
    public sealed partial class UIView
    {
        /// <summary>From here down the clock is white and beats with each second.</summary>
        const int HurrySeconds = 20;
        const float BeatSeconds = 0.5f, BeatScale = 1.15f;

        string? timeStr;

        public BoosterSelector? SelectorOf(BoosterType type) => BoosterSelectors.FirstOrDefault(selector => selector.BoosterType == type);

        public void LoadNewLevelInfo()
        {
            int level = GameManager.Instance.Level;
            LevelTxt.Text = $"Lv. {level}";
            DrawTime((int)GamePlayManager.Instance.RemainingTime);
            SetLevelDifficultyAlert(GamePlayManager.Instance.CurrentLevelConfig.levelType);
            HideBoosterSelected();
            SettingBtn.Node.IsActive = level != 1;
        }

        public void ShowProgress(int resolved, int all)
        {
            SkewerAmountTxt.Text = $"{resolved}/{all}";
            if (resolved > 0) SkewerAmountTxt.Knock(0.5f, MainView);
            SkewerSlider.ChangeValue(all > 0 ? (float)resolved / all : 0);
        }

        public void DrawTime(int seconds)
        {
            string text = $"{seconds / 60:00}:{seconds % 60:00}";
            if (seconds > HurrySeconds) TimeTxt.Text = $"<color=#8CDF48>{text}";
            else if (text != timeStr)
            {
                TimeTxt.Text = text;
                Tween.Run(SKColors.Red, SKColors.White, BeatSeconds, color => TimeTxt.Color = color, owner: MainView);
                Tween.Run(BeatScale, 1f, BeatSeconds, scale => TimeTxt.Node.LocalScale = new(scale), owner: MainView);
            }
            timeStr = text;
        }

        /// <summary>Nothing else can be pressed until the booster is done: it ends by letting the level run, whatever is open then.</summary>
        public void Use(BoosterType type, IReadOnlyList<UIUseBooster> boosters)
        {
            BoosterSelectedBlock.IsActive = true;
            if (boosters.FirstOrDefault(row => row.BoosterType == type) is not { } booster) return;
            booster.UseBooster.Node.IsActive = true;
            booster.UseBooster.ShowBooster().Forget();
        }

        public void HideBoosterSelected()
        {
            Hide(UseBoosterList);
            Hide(UseExtraBoosterList);
            BoosterSelectedBlock.IsActive = false;

            static void Hide(IReadOnlyList<UIUseBooster> boosters)
            {
                foreach (var booster in boosters)
                    if (booster.HideContent) booster.UseBooster.Node.IsActive = false;
            }
        }
    }
}
