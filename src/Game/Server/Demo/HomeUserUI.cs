/*
 * Fills the player's card from the saved profile and turns the home scene's button presses into
 * scene loads. LoadUI shows what is known at once; if the server id is not there yet, it leaves
 * LoadAgain waiting, which runs LoadUI once more. HomeDemoUI works on the scenes those buttons
 * lead to: it opens its page on the first run and loads the home scene on closing.
 */
namespace Tavolix.Server;

/// <summary>The player's card on the demonstration's home scene.</summary>
public sealed class HomeUserUI : SingletonComponent<HomeUserUI>
{
    const int Level = 4045;

    public required Image imgAvatar { get; init; }
    public required Label lblName { get; init; }
    public required Label lblLevel { get; init; }
    public required Label lblUserID { get; init; }

    protected override void OnFirstRun() => LoadUI();

    public void LoadUI()
    {
        var profile = UserProfileDataSave.Instance;
        imgAvatar.Picture = UserProfileManager.Ins.GetAvatarWithID(profile.AvatarIndex);
        lblName.Text = profile.UserName;
        lblLevel.Text = Kit.Text(Level, profile.Level.Value);
        // Dashes stand in until the manager is ready, since the stored id may still be empty.
        lblUserID.Text = $"ID:{(UserProfileManager.IsReady ? profile.ServerId : "---")}";
        if (!UserProfileManager.IsReady) LoadAgain().Forget();
    }

    async Task LoadAgain()
    {
        await Wait.FrameEnd(Life);
        await Wait.Until(() => UserProfileManager.IsReady, Life);
        // By now IsReady holds, so this second pass shows the id and starts no further wait.
        LoadUI();
    }
}

/// <summary>The buttons of the demonstration's home scene.</summary>
public sealed class HomeProfileUI : Component
{
    public void MailBoxAction() => Node.World.LoadScene(DemoScenes.Inbox);
    public void RankAction() => Node.World.LoadScene(DemoScenes.Boards);
    public void TeamAction() => Node.World.LoadScene(DemoScenes.Team);
}

/// <summary>The frame of a demonstration scene: it shows one of the game's pages, and leads back home.</summary>
public sealed class HomeDemoUI : Component
{
    public string? Page { get; init; }

    public void CloseAction() => Node.World.LoadScene(DemoScenes.Home);

    protected override void OnFirstRun()
    {
        if (Page is not null) GameWindows.Modals.OpenAsync(Page).Forget();
    }
}
