/*
 * Starts the game in a window of its own on a temporary folder, waits until the home page is up,
 * and tops up its buttons and bars to fixed counts. After that the caller draws one frame per
 * call, either with `Rest` or with `Swipe`, which feeds the pointer first and then rests. `Swipe`
 * keeps its place in the gesture in `frame`, so it has to be called once a frame without gaps.
 */
using Tavolix.Desktop;
using Tavolix.Engine;
using Tavolix.PlayerState;
using Tavolix.Shell;
using Tavolix.UiKit;
using Tavolix.UiMenus;

namespace Tavolix.Bench;

/// <summary>The real home screen of a player at level 35. Stand-ins take the seats of events that do not run today.</summary>
sealed class CrowdedHome : IDisposable
{
    const int ButtonsASide = 6, Bars = 2;

    readonly string folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
    readonly Window window;
    readonly World world;
    int frame;

    public CrowdedHome(int width, int height)
    {
        window = new Window("bench", width, height) { WaitsForPicture = true };
        world = new World(new WorldOptions(window, ContentFolder.Find(), folder));
        // Offline, so that no offer opens above the page.
        Reachability.IsConnected = static () => false;
        // Set before the launch, so that the game already starts at this level.
        UserProfileDataSave.Instance.Level.Value = 35;
        GameLaunch.Start();
        while (world.Find<LoadingManager>() is not { IsLoadingComplete: true }) Rest();
        // Two more seconds of game time after loading, since `FillSeats` needs the level page to
        // exist.
        for (int i = 0; i < 120; i++) Rest();
        FillSeats(world.Find<ModalLevelSelect>()!.UIPresenter.View.Page);
    }

    public void Rest() => world.Tick(1 / 60.0);

    /// <summary>A swipe a second: to the last page, back to the first, and so on.</summary>
    public void Swipe()
    {
        const int frames = 60, held = 30;
        // Swipes 0 and 1 have side -1, 2 to 5 have +1, 6 and 7 have -1 again; after the first two,
        // the direction thus changes every four swipes.
        int step = frame % frames, side = (frame++ / frames + 2) % 8 < 4 ? -1 : 1;
        // For side -1 the finger goes from 0.85 of the width to 0.15 within 30 frames, then
        // `Math.Min` holds it there.
        float x = window.Width * (0.5f + side * (0.7f * Math.Min(step, held) / held - 0.35f)), y = window.Height / 2f;
        if (step == 0) world.Input.PointerPressed(x, y);
        else if (step < held) world.Input.PointerMoved(x, y);
        else if (step == held) world.Input.PointerReleased(x, y);
        Rest();
    }

    /// <summary>
    /// Counts only active children, and only once before each loop: a column showing 2 buttons gets
    /// 4 more, a full one none.
    /// </summary>
    static void FillSeats(LevelPage page)
    {
        foreach (var column in new[] { page.Left, page.Right })
            for (int i = Shown(column); i < ButtonsASide; i++)
            {
                var button = new HomeButton(column, "gift", Look.Second);
                button.Caption("2d14h");
                button.Badge("3").Node.IsActive = true;
            }
        for (int i = Shown(page.Bars); i < Bars; i++)
        {
            var bar = page.Bar("gift", Look.Reward);
            (bar.Progress.Value, bar.ProgressText.Text, bar.Time.Label().Text, bar.Reward().TxtItemAmount!.Text) = (0.6f, "12/20", "3d4h", "50");
        }

        static int Shown(Node place) => place.Children.ToArray().Count(child => child.IsActive);
    }

    public void Dispose()
    {
        world.Dispose();
        window.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
