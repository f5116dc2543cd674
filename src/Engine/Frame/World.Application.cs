namespace Tavolix.Engine;

// What the system tells the game about itself. The window layer calls these; tests do the same.
public sealed partial class World
{
    public event Action<bool>? FocusChanged;
    public event Action<bool>? PauseChanged;
    /// <summary>Raised before the world is torn down: the last chance to save.</summary>
    public event Action? Quitting;
    /// <summary>Raised when a link into the game was followed.</summary>
    public event Action<string>? LinkOpened;
    /// <summary>Raised when the game wants a web page shown; the window layer hands it to the browser.</summary>
    public event Action<string>? PageOpened;
    /// <summary>Raised with a text for the clipboard.</summary>
    public event Action<string>? Copied;

    public bool HasFocus { get; private set; } = true;
    public bool IsPaused { get; private set; }
    /// <summary>Whether the window is minimised or has lost the focus.</summary>
    public bool IsPutAway => IsPaused || !HasFocus;
    /// <summary>The link that started the program, if one did.</summary>
    public string? OpeningLink { get; set; }
    /// <summary>The notification that brought the player back, if one did.</summary>
    public (int Id, string Channel)? OpeningNotification { get; set; }
    /// <summary>Whether the game has asked to quit. The window layer does so after the frame.</summary>
    public bool WantsToQuit { get; private set; }

    public void Quit() => WantsToQuit = true;

    public void SetFocus(bool focus)
    {
        if (HasFocus == focus) return;
        HasFocus = focus;
        if (!focus)
        {
            Pointer.CancelClick();
            Input.PointerLost();
        }
        FocusChanged?.Invoke(focus);
    }

    public void SetPaused(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        PauseChanged?.Invoke(paused);
    }

    /// <summary>Shows a web page. Any other kind of address is refused, since the system would start whatever handles it.</summary>
    public void OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https") PageOpened?.Invoke(page.AbsoluteUri);
        else Log.Warning($"\"{address}\" is no web page");
    }

    public void Copy(string text) => Copied?.Invoke(text);

    public void OpenLink(string link)
    {
        OpeningLink ??= link;
        LinkOpened?.Invoke(link);
    }
}
