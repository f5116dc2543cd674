/*
 * Checks what outlives a window: the pool of closed windows and the loaded template. With pooling,
 * a closed window and its backdrop come back as the same objects, but must not keep the options of
 * their last use. Loader counts loads and releases to show how long a template is held.
 */
namespace Tavolix.UiFramework;

public class PooledWindowTests
{
    [Fact]
    public void A_pooled_window_starts_afresh_and_so_does_its_backdrop()
    {
        using var test = new WindowWorld(new() { EnablePooling = true });
        test.Finish(test.Modals.PushAsync(new ModalOptions("ModalA") { CloseWhenClickOnBackdrop = true, BackdropAlpha = 0.2f }));
        var (window, backdrop) = (test.Modals.Current!, World.Current.Find<ModalBackdrop>()!);
        // The corner lies outside the card, so the tap lands on the backdrop and closes the window
        // into the pool.
        test.Run.Tap(5, 5);
        Assert.True(test.Run.Until(() => test.Modals.CountInPool("ModalA") == 1, 2));
        Diary.Read();

        test.Finish(test.Modals.PushAsync("ModalA"));
        Assert.Same(window, test.Modals.Current);
        Assert.Equal("A Initialize, A WillPushEnter, A DidPushEnter", Diary.Read());
        Assert.Same(backdrop, World.Current.Find<ModalBackdrop>());
        // The usual alpha is back in place of the 0.2 from the first opening. The tap that follows
        // must not close the window either, since this push did not ask for it.
        Assert.Equal(0.65f, backdrop.Image.Alpha, 2);
        test.Run.Tap(5, 5);
        test.Run.Seconds(1);
        Assert.Same(window, test.Modals.Current);
    }

    [Fact]
    public void A_template_is_given_back_with_its_last_copy()
    {
        var loader = new Loader();
        using var test = new WindowWorld(new() { AssetLoader = loader, DisableModalBackdrop = true });
        test.Finish(test.Modals.PushAsync("ModalA"));
        test.Finish(test.Modals.PushAsync("ModalA"));
        test.Finish(test.Modals.PopAsync());
        Assert.Equal((1, 0), (loader.Loads, loader.Releases));
        // One window is still open, so the template is still held and the copies for the pool need
        // no second load.
        test.Finish(test.Modals.PreloadAsync("ModalA", amount: 2));
        test.Finish(test.Modals.PopAsync());
        Assert.Equal((1, 0), (loader.Loads, loader.Releases));
        // The windows are closed by now, and the pooled copies alone hold the template. Dropping
        // them leads to the single release, seen after a frame.
        test.Modals.KeepInPool("ModalA", 0);
        test.Run.Frames();
        Assert.Equal((1, 1), (loader.Loads, loader.Releases));
    }

    sealed class Loader : IAssetLoader
    {
        readonly ResourcesAssetLoader templates = new();
        public int Loads, Releases;

        public AssetLoadHandle<T> Load<T>(string key) where T : class
        {
            Loads++;
            return templates.Load<T>(key);
        }

        public AssetLoadHandle<T> LoadAsync<T>(string key) where T : class => Load<T>(key);
        /// <summary>
        /// Counts without passing the release on, so the inner loader keeps its template.
        /// </summary>
        public void Release(AssetLoadHandleId handle) => Releases++;
    }
}
