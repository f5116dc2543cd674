/*
 * Sends the player's line through TeamManager and enforces a wait between lines. The button and
 * the keyboard both lead to TrySend, which shows why a line is refused or else locks the field and
 * starts the wait. OnAnswered unlocks the field, then clears the text on success or lifts the wait
 * on failure. OnFrame keeps the countdown and the keyboard focus current.
 */
using System.Text.RegularExpressions;

namespace Tavolix.Teams;

/// <summary>The line in which the player writes to the team. The text stays until the server has taken it.</summary>
public sealed partial class ChatInput : Component
{
    public const int MaxMessageLength = 50, ChatCooldown = 10;
    const int PleaseWait = 246, Empty = 247, NameMissing = 250, SendFailed = 251, InvalidLetters = 281, TooShort = 282, Send = 1016, Hint = 4452;

    double sendableFrom;
    int shownWait;

    public required TextInput inputChat { get; init; }
    public required Button btnSend { get; init; }

    public event Action? Sent;

    /// <summary>
    /// Rounded up, so 9.2 seconds left reads as 10, and 0 appears only once sendableFrom is
    /// reached. Times already past are held at 0.
    /// </summary>
    int SecondsToWait => (int)Math.Max(Math.Ceiling(sendableFrom - Time.Now), 0);

    public static ChatInput Build(Place panel)
    {
        var line = Kit.Area(panel, TabPage.Width, 110);
        return line.Add(new ChatInput
        {
            inputChat = Kit.Input(line, TabPage.Width - 250, Hint, MaxMessageLength).Left(0),
            btnSend = Kit.Button(line, Look.Go, "", width: 234, height: 110).Right(0),
        });
    }

    protected override void OnCreated()
    {
        btnSend.Clicked += OnSendButtonClicked;
        inputChat.Changed += _ => UpdateSendButtonState();
        inputChat.Submitted += text =>
        {
            // Submitting an empty field does nothing. A text of spaces goes on and is refused with
            // TooShort, where the button would show Empty.
            if (text != "") TrySend(blank: TooShort);
        };
    }

    protected override void OnEnabled() => UpdateSendButtonState();

    protected override void OnFrame()
    {
        // Compares whole seconds, so the label is rewritten about once a second and not on each
        // frame.
        if (SecondsToWait != shownWait) UpdateSendButtonState();
        // The keyboard has no other use here, so the field takes it back after each tap elsewhere.
        var world = Node.World;
        if (world.Pointer.Selected != inputChat.Node && !inputChat.IsFocused && !world.Input.IsHeld && IsUncovered) inputChat.Focus();
    }

    bool IsUncovered => Engine.Group.Allows(Node) && HomePopupController.Instance.Top is null && GameWindows.Modals.Current is null;

    void OnSendButtonClicked() => TrySend(blank: Empty);

    /// <param name="blank">The text that refuses a message of spaces only.</param>
    void TrySend(int blank)
    {
        var teams = TeamManager.Ins;
        string text = inputChat.Text.Trim();
        if (teams.isSendingChat) return;
        if (SecondsToWait > 0) TeamAlert.Show(PleaseWait, SecondsToWait);
        else if (text == "") TeamAlert.Show(blank);
        else if (!ValidTextPattern.IsMatch(text)) TeamAlert.Show(InvalidLetters);
        else if (!teams.SendChatMessage(text, OnAnswered)) TeamAlert.Show(NameMissing);
        else
        {
            // The wait counts from the moment the send is accepted, so the time until the answer
            // is part of the ten seconds.
            sendableFrom = Time.Now + ChatCooldown;
            inputChat.IsInteractable = false;
            UpdateSendButtonState();
        }
    }

    void OnAnswered(bool isSent)
    {
        if (!isSent) TeamAlert.Show(SendFailed);
        // The line may be answered after this component is gone. The failure alert above still
        // appears, but the controls must not be touched any more.
        if (IsDestroyed) return;
        inputChat.IsInteractable = true;
        if (isSent)
        {
            inputChat.Text = "";
            Sent?.Invoke();
        }
        else sendableFrom = 0;
        UpdateSendButtonState();
    }

    void UpdateSendButtonState()
    {
        shownWait = SecondsToWait;
        btnSend.IsInteractable = shownWait == 0 && inputChat is { IsInteractable: true, Text: not "" };
        btnSend.Label().Text = shownWait > 0 ? $"{shownWait}s" : Kit.Text(Send);
    }

    // An escape takes four digits, so the five-digit ones open ranges from "0" upwards: most scripts pass, emoji do not.
    [GeneratedRegex(@"^[a-zA-Z0-9\s\u00C0-\u1EF9\u3040-\u309F\u30A0-\u30FF\u4E00-\u9FAF\u3400-\u4DBF\u20000-\u2A6DF\u2A700-\u2B73F"
        + @"\u2B740-\u2B81F\u2B820-\u2CEAF\uF900-\uFAFF\u2F800-\u2FA1F\uAC00-\uD7AF\u1100-\u11FF\u3130-\u318F\uA960-\uA97F\uD7B0-\uD7FF"
        + @"\uFF00-\uFFEF\u3000-\u303F\uFF00-\uFFEF\u0020-\u007E]+$")]
    private static partial Regex ValidTextPattern { get; }
}
