namespace Tavolix.Foundation;

/// <summary>A board piece that shows a text.</summary>
public interface ITextHandler
{
    void SetText(string text);
    void SetAlpha(float value);
}

public sealed class WorldTextHandler : Component, ITextHandler
{
    public Label Text { get; set; } = null!;

    public void SetText(string text) => Text.Text = text;
    public void SetAlpha(float value) => Text.Alpha = value;
}

/// <summary>Shows the game's version.</summary>
public sealed class TextVersion : Component
{
    public Label? TextMesh { get; set; }

    protected override void OnFirstRun()
    {
        if (TextMesh is not null) TextMesh.Text = $"v{GameVersion.Text}";
    }
}

/// <summary>Marks a text whose font may be exchanged; it does nothing.</summary>
public sealed class FindTextAndChangeFont : Component;
