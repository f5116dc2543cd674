/*
 * Compares painted bodies and clips by their raw pixels. Pixels gives each drawing the same
 * transparent bitmap, moved so that there is free space on all sides of the room, and returns the
 * bytes. One test looks for parts that hang out of the room, the other holds a round clip against
 * a round rectangle drawn directly.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public class BodyPlacementTests
{
    static readonly SKRect room = SKRect.Create(300, 100);

    [Fact]
    public void A_body_is_drawn_while_only_what_hangs_out_of_its_room_is_in_sight()
    {
        (Form Form, SKRect Sight)[] cases =
        [
            (new RoundForm(30), new(0, 112, 300, 200)),                         // the shadow
            (new RibbonForm(), new(-100, 0, -40, 200)),
            (new RibbonForm(0.8f), new(0, -100, 300, -76)),
            (new BubbleForm(30, 0.1f, new(-70, 60)), new(-100, 150, 300, 200)),
        ];
        foreach (var (form, sight) in cases)
        {
            using var body = new ShapePainter(new() { Form = form, Outline = SKColors.Navy, Shadow = SKColors.Gray });
            // Each sight lies wholly outside the room of 300 by 100. A painter that skipped a body
            // because its room is outside the clip would leave all bytes at zero.
            byte[] seen = Pixels(canvas =>
            {
                canvas.ClipRect(sight);
                body.Draw(canvas, room);
            });
            Assert.True(seen.Any(part => part > 0), $"{form} is missing");
        }
    }

    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(90, 0.73f)]
    [InlineData(180, 1)]
    [InlineData(30, 1)]
    public void A_round_clip_turns_and_grows_with_its_canvas(float degrees, float scale)
    {
        // Both ways use the same white smoothed paint, so a difference can only come from the
        // shape of the edge.
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        byte[] drawn = Turned(canvas => canvas.DrawRoundRect(room, 40, 40, white));
        byte[] clipped = Turned(canvas =>
        {
            canvas.ClipRound(room, 40);
            // The rectangle is 5 units larger than the room on every side, so that its own edge
            // stays out of the result and the clip alone forms the outline.
            canvas.DrawRect(SKRect.Inflate(room, 5, 5), white);
        });
        // Smoothing may differ along the edge, by at most 80 of 255; a corner left square or not
        // turned along would differ by far more.
        Assert.InRange(drawn.Zip(clipped, (one, other) => Math.Abs(one - other)).Max(), 0, 80);

        byte[] Turned(Action<SKCanvas> draw) => Pixels(canvas =>
        {
            canvas.RotateDegrees(degrees, 100, 50);
            canvas.Scale(scale);
            draw(canvas);
        });
    }

    /// <summary>
    /// The shift by 100 leaves 100 pixels around the room on every side: 100 + 300 + 100 wide and
    /// 100 + 100 + 100 high. Clearing makes every byte zero, on which the search for anything
    /// painted relies.
    /// </summary>
    static byte[] Pixels(Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(500, 300);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Translate(100, 100);
        draw(canvas);
        return bitmap.Bytes;
    }
}
