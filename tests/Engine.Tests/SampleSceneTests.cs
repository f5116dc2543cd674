/*
 * Plays SampleScene from end to end: two pictures are baked, the scene is built in a Sandbox, a
 * hand uses its controls, and the final screen is compared with a stored reference picture. The
 * content must be baked before the sandbox opens it.
 */
using Tavolix.Engine.Tests.Assets;

namespace Tavolix.Engine.Tests;

public sealed class SampleSceneTests
{
    const string Star = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><path d="M60 8L76 42L112 46L85 71L92 108L60 89L28 108L35 71L8 46L44 42z" fill="#fff3c9" stroke="#4a1f12" stroke-width="6" stroke-linejoin="round"/></svg>""";
    const string Frame = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><rect x="4" y="4" width="52" height="52" rx="16" fill="#ffd65a" stroke="#4a1f12" stroke-width="8"/></svg>""";

    [Fact]
    public async Task It_plays_and_looks_as_it_should()
    {
        using var content = new ContentFixture();
        content.Write("art/sample/star.svg", Star);
        content.Write("art/sample/frame.svg", Frame);
        await content.Bake();
        using (var screen = new PictureScreen(540, 960))
        using (var box = new Sandbox(new() { Screen = screen, Content = content.Output, Seed = 7 }))
        {
            var (world, run) = (box.World, box.Hand);
            SampleScene.Build();
            // Gives the layouts their frames first, since the taps below aim at where the nodes
            // have been placed.
            run.Frames(2);
            run.Tap(270, 105);                                  // the lantern in the middle
            run.Tap(Find<Button>(world));
            run.Tap(Find<Toggle>(world));
            run.Drag(new(270, 690), new(270, 640));             // the list
            // The tap moves the focus into the field; the typed text goes there.
            run.Tap(Find<TextInput>(world));
            world.Input.TextTyped("Hello!");
            // Outlasts the lighting of the lantern, which grows for 0.2 seconds and then waits 0.1
            // before its glow is mirrored.
            run.Seconds(0.4);

            Assert.Equal(1, world.Preferences.GetInt("taps"));
            ReferencePicture.Check("SampleScene", 540, 960, canvas =>
            {
                using var image = screen.Snapshot();
                canvas.DrawImage(image, 0, 0, SkiaSharp.SKSamplingOptions.Default);
            });
        }
    }

    static Node Find<T>(World world) where T : Component => world.Find<T>()!.Node;
}
