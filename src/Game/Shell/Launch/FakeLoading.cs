namespace Tavolix.Shell;

/// <summary>The first scene: it fetches the pictures and then gives way to the main scene, which looks the same at first.</summary>
public sealed class FakeLoading : Component
{
    /// <summary>The progress at which a scene stops while its activation is held back.</summary>
    const float Ready = 0.9f;

    /// <summary>The pictures of the levels and the home screen, which stay in memory. All others come and go with their windows.</summary>
    static readonly string[] everyday = ["street", "icons", "people", "board", "skewers", "home"];

    public required LoadingView View { get; init; }

    protected override void OnFirstRun() => LoadScene().Forget();

    public async Task LoadScene()
    {
        var load = Node.World.LoadScene(GameScenes.Main, everyday);
        load.MayActivate = false;
        while (!load.IsDone)
        {
            View.Show(load.Progress);
            if (load.Progress >= Ready) load.MayActivate = true;
            await Wait.Frame(Life);
        }
    }
}

/// <summary>Marks the object of a scene that stands for its loading. It has no operations.</summary>
public sealed class LoadSceneManager : Singleton<LoadSceneManager>;
