using SkiaSharp;
using Tavolix.Engine;

namespace Tavolix.Stage;

/// <summary>A screen that draws only the frames of which a picture is taken; drawing costs far more than the rest of a frame.</summary>
sealed class StageScreen(int width, int height) : IScreen
{
    PictureScreen? picture;

    public int Width => width;
    public int Height => height;
    public bool DrawsEveryFrame => false;

    public SKCanvas? BeginDraw() => picture?.BeginDraw();

    /// <summary>Turns one frame and draws it.</summary>
    public PictureScreen Draw(Driver hand)
    {
        var drawn = new PictureScreen(width, height);
        picture = drawn;
        hand.Frames();
        picture = null;
        return drawn;
    }
}
