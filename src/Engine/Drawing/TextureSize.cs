using System.Numerics;

namespace Tavolix.Engine;

/// <summary>
/// Keeps the sides of pictures off the powers of two. Software OpenGL, which draws on Wayland where there is no graphics card, compiles
/// every shader again for a picture with such a width, again for such a height, and again for both.
/// </summary>
public static class TextureSize
{
    /// <summary>The least length from this one on that is a multiple of the step and no power of two.</summary>
    public static int AtLeast(int pixels, int step = 1)
    {
        while (pixels % step != 0 || BitOperations.IsPow2(pixels)) pixels++;
        return pixels;
    }
}
