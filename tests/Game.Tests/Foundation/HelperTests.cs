/*
 * Covers the general helpers: texts for times and numbers, directions and angles, copying
 * components, waiting for frames and delayed calls. The texts need no world and are compared in
 * one table. The other tests open an empty world first, since nodes and the camera belong to it,
 * and time passes there only when the test runs frames or seconds.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public class HelperTests
{
    enum Reward { InfiniteLife }

    /// <summary>
    /// The rows sit at the points where a format changes. Minutes alone do not wrap, so 3700
    /// seconds are 61:40, while FormatTime adds hours from 3600 on. ConvertNumber changes unit one
    /// step early and cuts off digits instead of rounding: 998 stays plain, 999 is 0.99K and 12345
    /// is 12.34K. FormatHHMM2 leaves out parts that are zero, so 60 minutes are 1H and 0 minutes
    /// only M.
    /// </summary>
    [Fact]
    public void Texts()
    {
        (string Expected, string Shown)[] cases =
        [
            ("00:00", GameHelper.FormatTimeMMSS(0)), ("61:40", GameHelper.FormatTimeMMSS(3700)),
            ("09:59:59", GameHelper.FormatTimeHHMMSS(35999)), ("100:00:00", GameHelper.FormatTimeHHMMSS(360000)),
            ("00:59", GameHelper.FormatTime(59)), ("01:00:00", GameHelper.FormatTime(3600)),
            ("1d 0h", GameHelper.StringTime(86400)), ("23h 59m", GameHelper.StringTime(86399)), ("59:59", GameHelper.StringTime(3599)),
            ("2d 2h", GameHelper.FormatDDHH(50)), ("0H 59M", GameHelper.FormatHHMM(59)),
            ("M", GameHelper.FormatHHMM2(0)), ("1H", GameHelper.FormatHHMM2(60)), ("1H 1M", GameHelper.FormatHHMM2(61)),
            ("998", GameHelper.ConvertNumber(998)), ("0.99K", GameHelper.ConvertNumber(999)), ("12.34K", GameHelper.ConvertNumber(12345)),
            ("0.99M", GameHelper.ConvertNumber(999999)), ("2.5M", GameHelper.ConvertNumber(2500000)),
            ("MCMXCIV", GameHelper.ConvertToRoman(1994)), ("N/A", GameHelper.ConvertToRoman(4000)),
            ("Infinite Life", Helper.ConvertPascalCaseEnumToString(Reward.InfiniteLife)),
            ("1.234.567", Helper.GetCurrencyFormat(1234567)), ("", Helper.GetCurrencyFormat(0)),
            ("05h:03m:09s", Helper.ConvertTime(18189)), ("Ann Lee", Helper.ProperNameStandardization("ANN lee")),
            ("#0A0B0C", Helper.HexToColor("0x0a0b0c").ToHex()), ("80", $"{Helper.HexToColor("#0a0b0c80").Alpha:X2}"),
            ("1h 2m 3s ", Span(3723).ToStringReadable()), ("1m ", Span(60).ToStringReadable()), ("0s", Span(0.5).ToStringReadable()),
            ("1:02:03", Span(3723).ToStringShort()), ("1:00:00:05", Span(86405).ToStringShort()), ("", Span(0.5).ToStringShort()),
            ("1h 02m 03s", Span(3723).ToStringFull()), ("1d 00h 00m 05s", Span(86405).ToStringFull()),
            ("Swap 3", Icon(BoosterType.Swap)), ("Gem -1", Icon(CurrencyType.Gem)), ("InfiniteLife 3", Icon(SpecialResourceType.InfiniteLife)),
            ("1h:02m:05", Static.GetTimeStringFromSecond(3725)), ("0.12", 0.125f.ToStringUI("{0}")),
        ];
        // Assert.All reports every row that differs, not just the first.
        Assert.All(cases, text => Assert.Equal(text.Expected, text.Shown));

        static TimeSpan Span(double seconds) => TimeSpan.FromSeconds(seconds);

        // Joins the name and the sprite index that Cache gives for a resource. Both are looked up
        // by the resource's type and its number within the enum, so renumbering an enum can change
        // the icon.
        static string Icon(Enum resource)
        {
            var (type, number) = (resource.GetResourceType(), Convert.ToInt32(resource));
            return $"{Cache.GetSpecificName(type, number)} {Cache.GetIndexInSprite(type, number)}";
        }
    }

    [Fact]
    public void Places()
    {
        using var world = new EmptyWorld();
        var (here, there) = (new Node { Position = new(1, 5, 1) }, new Node { Position = new(1, 9, 4) });

        // The nodes differ by (0, 4, 3); the height is dropped and the rest brought to length one,
        // which leaves the Z axis.
        Assert.Equal(Vector3.UnitZ, Helper.GetSpecificDirection(here, there));
        // Equal places give zero, where plain normalizing would divide by zero and give NaN.
        Assert.Equal(Vector3.Zero, Helper.GetDirection(here, here));
        Assert.Equal(0, Helper.GetAngleFromTwoPositions(here, there), 3);
        // The two methods measure the same angle with opposite signs, so they cannot stand in for
        // each other.
        Assert.Equal((-90, 90), (GameHelper.GetAngle(Vector3.Zero, Vector3.UnitX), GameHelper.GetAngleZero(Vector3.Zero, Vector3.UnitX)));

        Helper.SetRotationFromTwoTransforms(here, there, here);
        var facing = Vector3.Transform(Vector3.UnitZ, here.Rotation);
        // Here the height does count: (0, 4, 3) has length 5, so the node faces (0, 0.8, 0.6).
        Assert.True(Vector3.Distance(facing, Vector3.Normalize(new(0, 4, 3))) < 0.001f);

        // LookAtY turns only about the vertical axis: of the offset (3, 7, 0) just the X part is
        // left.
        GameHelper.LookAtY(here, here.Position + new Vector3(3, 7, 0));
        Assert.True(Vector3.Distance(Vector3.Transform(Vector3.UnitZ, here.Rotation), Vector3.UnitX) < 0.001f);

        var sign = here.FindChildOrCreate("Sign");
        Assert.Same(sign, here.FindChildOrCreate("Sign"));

        var canvas = new Node { Rect = { Size = new(1080, 1920) } };
        var corner = World.Current.Camera.ScreenToWorld(Vector2.Zero);
        // Canvas coordinates start in the middle, so the screen's zero corner lies half of 1080 to
        // the left and half of 1920 down.
        Assert.True(Vector2.Distance(new(-540, -960), GameHelper.WorldToCanvas(canvas, corner)) < 0.01f);
        Assert.True(canvas.ContainsScreenPoint(new(270, 480), includeChildren: false));
    }

    [Fact]
    public void A_copied_component_takes_the_settings_and_keeps_its_node()
    {
        using var world = new EmptyWorld();
        world.ExpectError("does not match the type");
        var (original, other) = (new Node().Add<BoxCollider>(), new Node());
        original.Size = new(3, 4);
        var copy = GameHelper.CopyComponent(original, other);
        // Changed after the copy, to show that the copy holds values of its own and does not
        // follow the original.
        original.Size = new(5, 6);

        Assert.Equal((new Vector2(3, 4), other), (copy.Size, copy.Node));
        // A second copy onto the same node reuses the component found there and only refreshes its
        // settings.
        Assert.Same(copy, GameHelper.CopyComponent(original, other));
        Assert.Equal(new(5, 6), copy.Size);
        // A BoxCollider cannot be copied onto a Sprite: the result is null and the one expected
        // error is logged.
        Assert.Null(GameHelper.GetCopyOf<Component>(copy, new Node().Add<Sprite>()));
        Assert.Single(world.Logged);
    }

    [Fact]
    public void Frames_are_waited_for_one_by_one()
    {
        using var world = new EmptyWorld();
        // ToArray starts both waits now; left lazy, they would begin only when looked at, after
        // frames had passed.
        var waits = Enumerable.Range(0, 2).Select(_ => AFrameWaitExtension.FramesLater(3).AsTask()).ToArray();
        world.Run.Frames(2);
        Assert.DoesNotContain(waits, wait => wait.IsCompleted);
        world.Run.Frames(1);
        Assert.All(waits, wait => Assert.True(wait.IsCompletedSuccessfully));
    }

    [Fact]
    public void A_delay_follows_the_devices_clock()
    {
        using var world = new EmptyWorld();
        var heard = new List<string>();
        // The callbacks are attached in another order than they are heard, so the order comes from
        // the delay and not from the calls.
        ARealtimeDelay.DelayedCall(0, () => heard.Add("main")).OnComplete(() => heard.Add("complete")).OnStart(() => heard.Add("start"));
        ARealtimeDelay.DelayedCall(0, () => heard.Add("killed")).Kill();
        // An hour does not pass within the one second that is run, so this one must stay silent.
        ARealtimeDelay.DelayedCall(3600, () => heard.Add("late"));
        world.Run.Seconds(1);

        Assert.Equal(["start", "main", "complete"], heard);
    }
}
