namespace Tavolix.UiKit;

/// <summary>A short message that rises above all windows and goes by itself. It takes no clicks; a new one replaces it.</summary>
public sealed class Toast : Control
{
    const float MaxTextWidth = 820, Height = 120, Rise = 60, RiseSeconds = 0.3f, FadeSeconds = 0.2f;

    float secondsLeft;

    public static void Show(int textId, string? icon = null) => Show(Kit.Text(textId), icon);

    /// <param name="text">Drawn literally, so it may hold a player's name.</param>
    /// <param name="seconds">Unless given, as long as it takes to read.</param>
    public static void Show(string text, string? icon = null, float? seconds = null) => Overlay.Show<Toast>(toast =>
    {
        toast.secondsLeft = seconds ?? Math.Clamp(text.Length * 0.06f, 1.5f, 4);
        var body = Body(toast, text, icon).Node;
        Tween.Run(0f, Rise, RiseSeconds, y => body.At(0, Height + y), Ease.OutBack, owner: toast, unscaled: true);
    });

    protected override void OnFrame()
    {
        secondsLeft -= Time.UnscaledDelta;
        Alpha = Math.Clamp(secondsLeft / FadeSeconds, 0, 1);
        if (secondsLeft <= 0) CloseAsync().Forget();
    }

    static Shape Body(Place parent, string text, string? icon)
    {
        float start = icon is null ? 50 : 140;
        var body = Kit.Body(parent, 0, 0, Look.Counter with { Form = new RoundForm(56) });
        var label = Kit.Text(body, text, Look.Number with { Size = 42 }).Literal();
        label.Size(Math.Min(label.PreferredWidth + 2, MaxTextWidth), 0);
        float width = label.Node.Rect.Width, height = label.PreferredHeight;
        label.Size(width, height).Left(start);
        if (icon is not null) Kit.Icon(body, icon, 90).Left(36);
        return body.Size(start + width + 50, height + 64);
    }

    [Template(nameof(Toast))]
    static Node Build() => new Node(nameof(Toast)).Add<Toast>().Node;
}
