/*
 * Loads the home scene in the background but holds back its activation until the profile is
 * initialized and the bar has filled. Load runs the stages in order, each polling a condition once
 * a frame. OnUserDataInitialized sets the two flags that the first stages poll.
 */
namespace Tavolix.Server;

/// <summary>
/// Waits for the player's server id while the demonstration's home scene loads. It has to be the first scene: the id is
/// announced once, and a splash that comes later waits for ever.
/// </summary>
public sealed class SplashController : Component
{
    const int GettingData = 4040, Connecting = 4041, LoadingGame = 4042, Complete = 4043;
    const float Loaded = 0.9f;

    bool isDataInitialized, isServerRegistered;

    public required Slider imgProgress { get; init; }
    public required Label lblLoading { get; init; }

    protected override void OnFirstRun()
    {
        UserProfileManager.Instance?.onInitialized += OnUserDataInitialized;
        Load().Forget();
    }

    protected override void OnDisabled() => UserProfileManager.Instance?.onInitialized -= OnUserDataInitialized;

    void OnUserDataInitialized()
    {
        isDataInitialized = true;
        isServerRegistered = UserProfileDataSave.Instance.ServerId != "";
    }

    async Task Load()
    {
        imgProgress.Value = 0;
        await Wait.FrameEnd(Life);
        await Wait.FrameEnd(Life);
        var load = Node.World.LoadScene(DemoScenes.Home);
        // Set straight after the load begins, or the home scene could take over before the stages
        // are through.
        load.MayActivate = false;
        await Stage(GettingData, () => isDataInitialized, 0, 0.3f);
        if (!isServerRegistered) await Stage(Connecting, () => isServerRegistered, 0.3f, 0.4f);
        // The share is scaled so that the bar nears 0.95 at the threshold: 0.7 + 0.25 / 0.9 * 0.9.
        await Stage(LoadingGame, () => load.Progress >= Loaded, 0.7f, 0.25f / Loaded);
        lblLoading.Text = Kit.Text(Complete);
        await Tween.Run(imgProgress.Value, 1, 0.5f, fill => imgProgress.Value = fill, owner: this);
        await Wait.Seconds(0.2, Life);
        load.MayActivate = true;

        async Task Stage(int text, Func<bool> isOver, float from, float share)
        {
            lblLoading.Text = Kit.Text(text);
            // A stage that is over already leaves the bar where it was, so the closing tween
            // starts from the bar's current value.
            while (!isOver())
            {
                imgProgress.Value = from + share * load.Progress;
                await Wait.Frame(Life);
            }
        }
    }
}
