namespace Tavolix.UiMenus;

public static partial class ModalLevelSelectContext
{
    // A feature builds its button or bar in its own folder and gets one line here. The order of the lines is the order on the page.

    /// <summary>Below the quests: what the player works on alone.</summary>
    static void FillLeft(LevelPage page)
    {
        BattlePassBtn.Build(page);
        RodudiVoduMenuBtn.Build(page);
        HalloweenMenuButton.Build(page);
        MoonCakeMenuButton.Build(page);
        VurIdaMenuButton.Build(page);
    }

    /// <summary>Mail, offers, and what is played against others.</summary>
    static void FillRight(LevelPage page)
    {
        HomeUICtrl.Build(page.Right);
        OfferButton.Build(page.Right);
        EventOfferButton.Build(page);
        VovadeZazuzazoBtn.Build(page);
        HomeButtonDavovuzOrad.Build(page);
        HomeTeamTreasureUI.Build(page);
    }

    static void FillBars(LevelPage page)
    {
        RodudiVoduHome.Build(page);
    }
}
