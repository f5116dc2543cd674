/*
 * Plays the game at level 8 and uses the developer tools as a player would reach them, from the
 * settings window. One test hides the screens and brings them back, the other types a level into
 * the panel, loads it and wins it. Settings reads whatever window is on top at that moment, so it
 * works only while ModalSetting is the current one.
 */
using static Tavolix.UiMenus.HomeRun;

namespace Tavolix.UiMenus;

public class DeveloperTests
{
    static ModalSettingContext.UIView Settings => ((ModalSetting)HomeRun.Modal!).UIPresenter.View;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_developer_can_hide_the_screens_and_gets_them_back(bool developer)
    {
        using var run = At(8, developer: developer);
        run.Click(Page.BtnSetting);
        Assert.Equal((developer, developer), (Settings.HideUIBtn.IsRunning, Settings.DeveloperBtn.IsRunning));
        // The click is forced in both cases, so an ordinary player's screens must stay at alpha 1
        // even when the button's handler is invoked directly.
        Settings.HideUIBtn.ForceClick();
        run.Hand.Seconds(1);
        var screens = GameWindows.Screens.Node.GetOrAdd<Group>();
        Assert.Equal(developer ? 0 : 1, screens.Alpha);
        if (developer) run.Click(run.World.Find<CheatUI>()!.ToggleUIBtn);
        Assert.Equal(1, screens.Alpha);
    }

    [Fact]
    public void The_panel_loads_a_typed_level_and_wins_it()
    {
        using var run = At(8, developer: true);
        OpenPanel();
        Control<TextInput>("Level").Text = "abc";
        run.Click(Control<Button>("Load"));
        // Text that is no number must leave the panel open, and the next load types into that same
        // panel.
        Assert.IsType<ModalDeveloper>(HomeRun.Modal);
        Control<TextInput>("Level").Text = "11";
        run.Click(Control<Button>("Load"));
        run.Hand.Seconds(5);
        Assert.Equal((nameof(ScreenInGame), 11), (run.Screen, run.Game.Level.Value));

        OpenPanel();
        Assert.True(GamePlayManager.Instance.IsPauseGame);
        run.Click(Control<Button>("Win"));
        Assert.True(run.Hand.Until(() => HomeRun.Modal is ModalWin, 5));

        void OpenPanel()
        {
            // Emptying the stack first leaves ModalSetting as the current window, which the cast
            // in Settings needs.
            run.Finish(GameWindows.Modals.PopAllAsync());
            run.Finish(GameWindows.Modals.PushAsync<ModalSetting>());
            run.Click(Settings.DeveloperBtn);
        }

        static T Control<T>(string name) where T : Component
        {
            var controls = new List<T>();
            HomeRun.Modal!.Node.GetAllInChildren(controls);
            return controls.Single(control => control.Node.Name == name);
        }
    }
}
