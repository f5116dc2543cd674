using static Tavolix.Desktop.FocusMode;

namespace Tavolix.Desktop;

public class KeyboardGrabTests
{
    const ulong Second = 1_000_000_000;

    /// <summary>What the window hears, 0.6 s apart, and whether the keyboard is away for long when as much time has passed again.</summary>
    [Theory]
    [InlineData(false, Grab)]                            // a volume key
    [InlineData(true, Grab, WhileGrabbed)]               // the screen was locked, and another window came to the front
    [InlineData(true, WhileGrabbed, WhileGrabbed)]       // the game started while it was locked
    [InlineData(false, Grab, WhileGrabbed, Normal)]      // it was unlocked there, and the player came back
    [InlineData(false, Grab, Ungrab, Grab)]              // two volume keys
    internal void Only_a_lasting_grab_counts(bool isLong, params FocusMode[] heard)
    {
        var keyboard = new KeyboardGrab();
        ulong now = Second;
        foreach (var mode in heard)
        {
            keyboard.Hear(new(XEventType.FocusOut, 0, 0, 0, 0, mode, 0), now);
            now += Second * 6 / 10;
        }
        Assert.Equal(isLong, keyboard.IsLong(now));
    }

    /// <summary>The end of such a grab is told only to the window that the pointer is over by then.</summary>
    [Fact]
    public void What_is_said_about_the_pointer_does_not_count()
    {
        var keyboard = new KeyboardGrab();
        keyboard.Hear(new(XEventType.FocusOut, 0, 0, 0, 0, Grab, FocusEvent.OfPointer), 0);
        Assert.False(keyboard.IsLong(9 * Second));
    }
}
