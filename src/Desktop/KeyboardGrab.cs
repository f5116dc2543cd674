using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>
/// Tells whether another program keeps the keyboard to itself. On X11 a locked screen may do no more than that: the window's focus stays
/// where it is, and SDL passes over the matter, since volume keys cause it for a moment, too.
/// </summary>
sealed unsafe class KeyboardGrab
{
    const ulong Moment = 1_000_000_000;

    static KeyboardGrab? watching;
    ulong? since;

    public void Watch()
    {
        watching = this;
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetX11EventHook(&Hear, 0);
    }

    /// <param name="now">In nanoseconds, as in <see cref="Hear(FocusEvent, ulong)"/>.</param>
    public bool IsLong(ulong now) => now - since > Moment;

    internal void Hear(FocusEvent happened, ulong now)
    {
        if (happened.Type is not (XEventType.FocusIn or XEventType.FocusOut) || happened.Detail == FocusEvent.OfPointer) return;
        since = happened.Mode is FocusMode.Grab or FocusMode.WhileGrabbed ? since ?? now : null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Hear(nint _, nint happened)
    {
        watching!.Hear(*(FocusEvent*)happened, SDL_GetTicksNS());
        return true;
    }
}

enum XEventType { FocusIn = 9, FocusOut = 10 }

enum FocusMode { Normal, Grab, Ungrab, WhileGrabbed }

/// <summary>How X11's library hands out a change of focus. Events of other kinds have only the type in common.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct FocusEvent(XEventType Type, nuint Serial, int WasSent, nint Display, nuint Window, FocusMode Mode, int Detail)
{
    /// <summary>Told of a window that has no focus of its own, because the pointer is over it.</summary>
    public const int OfPointer = 5;
}
