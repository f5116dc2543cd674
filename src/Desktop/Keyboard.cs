/*
 * Maps SDL key events to the game's keys by keycode and held modifiers, keeping no state. Pasting
 * is asked for separately through IsPaste, as KeyOf gives null for V.
 */
using SDL;
using Tavolix.Engine;

namespace Tavolix.Desktop;

/// <summary>Translates the system's key presses into the game's keys.</summary>
static class Keyboard
{
    public static bool IsPaste(SDL_KeyboardEvent press) => press.key == SDL_Keycode.SDLK_V && HoldsCommand(press);

    /// <summary>
    /// Null means that the press is none of these keys, as for A, C or X without Ctrl or Cmd. Shift
    /// turns Left into SelectLeft, but does not matter to the letters: Ctrl+Shift+C is still Copy.
    /// </summary>
    public static Key? KeyOf(SDL_KeyboardEvent press) => press.key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Back,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_LEFT => HoldsShift(press) ? Key.SelectLeft : Key.Left,
        SDL_Keycode.SDLK_RIGHT => HoldsShift(press) ? Key.SelectRight : Key.Right,
        SDL_Keycode.SDLK_HOME => HoldsShift(press) ? Key.SelectHome : Key.Home,
        SDL_Keycode.SDLK_END => HoldsShift(press) ? Key.SelectEnd : Key.End,
        SDL_Keycode.SDLK_A when HoldsCommand(press) => Key.SelectAll,
        SDL_Keycode.SDLK_C when HoldsCommand(press) => Key.Copy,
        SDL_Keycode.SDLK_X when HoldsCommand(press) => Key.Cut,
        _ => null,
    };

    /// <summary>
    /// The mask has the bits of both Shift keys, so either one is enough.
    /// </summary>
    static bool HoldsShift(SDL_KeyboardEvent press) => (press.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;

    /// <summary>Ctrl or Cmd. With Alt it is the AltGr of Windows, which types a letter.</summary>
    static bool HoldsCommand(SDL_KeyboardEvent press) =>
        (press.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0 && (press.mod & SDL_Keymod.SDL_KMOD_ALT) == 0;
}
