/*
 * Opens the settings window in a running game and checks its switches, languages, social links and
 * its behaviour around the retry question. Most tests reach it through OpenFromHome, which taps
 * the home page's button and returns the view of the window that opened. A view belongs to one
 * opening, so a test that closes the window has to open it again and take the new view.
 */
using Tavolix.Stage;

namespace Tavolix.UiMenus;

public class ModalSettingTests
{
    [Fact]
    public void At_home_it_switches_sounds_and_has_no_ways_out_of_a_level()
    {
        using var run = GameRun.AtLevel(10);
        var settings = OpenFromHome(run);
        Assert.False(settings.InGameBtnObj.IsActive);
        run.Hand.Tap(settings.MusicToggleButton.Node);
        run.Hand.Tap(settings.CloseBtn.Node);
        run.Hand.Seconds(1);
        Assert.Empty(GameWindows.Modals.Modals);
        Assert.False(SettingDataSave.Instance.GetSettingData(SettingType.Music).Value);

        // The second opening must build its switches from the saved settings: music off as left,
        // sound still on.
        settings = OpenFromHome(run);
        Assert.Equal((false, true), (settings.MusicToggleButton.Button.IsOn, settings.SoundToggleButton.Button.IsOn));
    }

    [Fact]
    public void A_language_chosen_at_home_changes_all_that_is_open()
    {
        using var run = GameRun.AtLevel(10);
        var settings = OpenFromHome(run);
        Assert.Equal(("English", "Settings", "Level 10"), Shown());

        run.Hand.Tap(settings.LanguageBtn.Node);
        run.Hand.Seconds(0.5);
        // The popup gets half a second to open before a language in it is tapped; choosing one
        // must also close it.
        run.Hand.Tap(settings.Languages.First(it => it.LanguageCode == "Russian").Button.Node);
        run.Hand.Frames(3);
        Assert.False(settings.LanguagePopup.IsActive);
        Assert.Equal("Russian", settings.Languages.Single(it => it.Mark.IsActive).LanguageCode);
        // Shown reads the language button, the window's first localized text and the level label
        // on the home page beneath, so a change that reaches only the window fails.
        Assert.Equal(("Russian", "Настройки", "Уровень 10"), Shown());

        (string, string, string) Shown() =>
            (settings.LanguageBtn.Label().Text, settings.MainView.Node.GetInChildren<LocalizeText>()!.txt.Text, Home.TxtLevel.Text);
    }

    [Fact]
    public void Only_configured_links_have_a_button_and_one_of_them_gives_coins_once()
    {
        using var run = HomeRun.At(10, static () => DefaultGlobalConfig.Instance.SocialNetworkLinks =
        [
            new() { socialNetwork = SocialNetwork.Reddit, link = "https://example.org/a" },
            new() { socialNetwork = SocialNetwork.Facebook, link = "https://example.org/b" },
            new() { socialNetwork = SocialNetwork.YouTube, link = "" },
        ]);
        var opened = new List<string>();
        run.World.PageOpened += page => opened.Add($"{page}");
        var links = OpenFromHome(run).SocialNetworkBtns;
        // The row has its own order, not that of the configuration, and YouTube with its empty
        // link gets no button.
        Assert.Equal([SocialNetwork.Facebook, SocialNetwork.Reddit], links.Select(link => link.SocialNetwork));
        var promise = links[0].Get<FacebookClaimResourceNotification>()!.MainNotification;

        // Reddit opens its page and pays nothing. Facebook pays 40 coins on the first tap only,
        // yet opens its page both times, and its promise mark goes out.
        run.Click(links[1]);
        Assert.Equal((0, true), (HomeRun.Coins, promise.IsActive));
        run.Click(links[0]);
        run.Click(links[0]);
        Assert.Equal((40, false), (HomeRun.Coins, promise.IsActive));
        Assert.Equal(["https://example.org/a", "https://example.org/b", "https://example.org/b"], opened);
    }

    [Fact]
    public void It_steps_aside_for_its_question_and_comes_back_only_if_the_player_stays()
    {
        using var run = HomeRun.At(8);
        run.Play("tap BtnPlay; until SettingBtn; wait 6; tap SettingBtn");
        // The canvas group is kept because the question becomes the current window, after which
        // HomeRun.Modal no longer leads to the settings.
        var settings = Assert.IsType<ModalSetting>(HomeRun.Modal).CanvasGroup;
        run.Play("tap ReplayBtn; expect ModalRetryGame");
        Assert.Equal(0, settings.Alpha);
        run.Play("tap CloseButton");
        Assert.Equal(1, settings.Alpha);

        run.Play("wait 2; tap ReplayBtn");
        run.Hand.Tap(((ModalRetryGame)HomeRun.Modal!).UIPresenter.View.ConfirmButton.Node);
        // Until gives false when the second runs out, so the settings must not show at any moment
        // while the level restarts.
        Assert.False(run.Hand.Until(() => settings.Alpha > 0, 1));
    }

    static ModalLevelSelectContext.UIView Home => World.Current.Find<ModalLevelSelect>()!.UIPresenter.View;

    static ModalSettingContext.UIView OpenFromHome(GameRun run)
    {
        // The tap needs a second to bring the window up; without the wait Current would not yet be
        // the settings and the cast would fail.
        run.Hand.Tap(Home.BtnSetting.Node);
        run.Hand.Seconds(1);
        return ((ModalSetting)GameWindows.Modals.Current!).UIPresenter.View;
    }
}
