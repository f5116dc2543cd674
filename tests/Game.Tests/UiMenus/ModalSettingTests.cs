using Tavolix.PlayerState;
using Tavolix.UiFramework;

namespace Tavolix.UiMenus;

public class ModalSettingTests
{
    [Fact]
    public void At_home_it_switches_sounds_and_has_no_ways_out_of_a_level()
    {
        using var run = new GameRun(() => UserProfileDataSave.Instance.Level.Value = 10).Started();
        var settings = Open();
        Assert.False(settings.InGameBtnObj.IsActive);
        run.Hand.Tap(settings.MusicToggleButton.Node);
        run.Hand.Tap(settings.CloseBtn.Node);
        run.Hand.Seconds(1);
        Assert.Empty(ModalContainer.Find("Modals").Modals);
        Assert.False(SettingDataSave.Instance.GetSettingData(SettingType.Music).Value);

        settings = Open();
        Assert.Equal((false, true), (settings.MusicToggleButton.IsOn, settings.SoundToggleButton.IsOn));

        ModalSettingContext.UIView Open()
        {
            run.Hand.Tap(((ScreenHome)ScreenContainer.Find("Screens").Current!).UIPresenter.View.BtnSetting.Node);
            run.Hand.Seconds(1);
            return ((ModalSetting)ModalContainer.Find("Modals").Current!).UIPresenter.View;
        }
    }
}
