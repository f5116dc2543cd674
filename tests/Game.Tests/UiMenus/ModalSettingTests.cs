namespace Tavolix.UiMenus;

public class ModalSettingTests
{
    [Fact]
    public void At_home_it_switches_sounds_and_has_no_ways_out_of_a_level()
    {
        using var run = new GameRun(() => UserProfileDataSave.Instance.Level.Value = 10).Started();
        var settings = OpenFromHome(run);
        Assert.False(settings.InGameBtnObj.IsActive);
        run.Hand.Tap(settings.MusicToggleButton.Node);
        run.Hand.Tap(settings.CloseBtn.Node);
        run.Hand.Seconds(1);
        Assert.Empty(ModalContainer.Find("Modals").Modals);
        Assert.False(SettingDataSave.Instance.GetSettingData(SettingType.Music).Value);

        settings = OpenFromHome(run);
        Assert.Equal((false, true), (settings.MusicToggleButton.IsOn, settings.SoundToggleButton.IsOn));
    }

    [Fact]
    public void A_language_chosen_at_home_changes_all_that_is_open()
    {
        using var run = new GameRun(() => UserProfileDataSave.Instance.Level.Value = 10).Started();
        var settings = OpenFromHome(run);
        Assert.Equal(("English", "Settings", "Level 10"), Shown());

        run.Hand.Tap(settings.LanguageBtn.Node);
        run.Hand.Seconds(0.5);
        run.Hand.Tap(settings.Languages.First(it => it.LanguageCode == "Russian").Button.Node);
        run.Hand.Frames(3);
        Assert.False(settings.LanguagePopup.IsActive);
        Assert.Equal(("Russian", "Настройки", "Уровень 10"), Shown());

        (string, string, string) Shown() =>
            (settings.LanguageBtn.Label().Text, settings.MainView.Node.GetInChildren<LocalizeText>()!.txt.Text, Home.TxtLevel.Text);
    }

    static ModalLevelSelectContext.UIView Home => World.Current.Find<ModalLevelSelect>()!.UIPresenter.View;

    static ModalSettingContext.UIView OpenFromHome(GameRun run)
    {
        run.Hand.Tap(Home.BtnSetting.Node);
        run.Hand.Seconds(1);
        return ((ModalSetting)ModalContainer.Find("Modals").Current!).UIPresenter.View;
    }
}
