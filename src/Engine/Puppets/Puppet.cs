using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// Shows a puppet, its origin on the node. In the open world 100 of its units make one world unit, like those of every
/// picture; on a canvas they are the canvas's own.
/// </summary>
public sealed class Puppet : Graphic
{
    PuppetPlayer? player;
    Picture[][] pictures = [];
    string? skin;

    /// <summary>The name of the puppet that is shown, or nothing. Setting it starts afresh, without a clip.</summary>
    public string? Figure
    {
        get => player?.Data.Name;
        set
        {
            player = value is null ? null : Load(value);
            Dress();
        }
    }

    /// <summary>One of the figure's skins; nothing for the way it was drawn.</summary>
    public string? Skin
    {
        get => skin;
        set
        {
            skin = value;
            Dress();
        }
    }

    public string? Clip => player?.Clip;

    /// <summary>A clip that was to play once has ended; it holds its last pose until another clip is played.</summary>
    public event Action<string>? Completed;

    /// <summary>Plays a clip from its start, once or looping, and drops what was queued.</summary>
    public void Play(string clip, bool loop = false) => player?.Play(clip, loop);

    /// <summary>Plays a clip when the running pass ends, or that many seconds from now.</summary>
    public void Queue(string clip, bool loop = false, float? after = null) => player?.Queue(clip, loop, after);

    /// <summary>Seconds that one pass of the clip takes.</summary>
    public float Length(string clip) => player?.Data.Length(clip) ?? 0;

    protected override void OnFrame() => player?.Advance(Time.Delta);

    public override void Draw(Painter painter)
    {
        if (player is null) return;
        var canvas = painter.Canvas;
        if (!Node.HasRect) canvas.Scale(1 / Sprite.UnitsPerWorldUnit);

        // A puppet fades as one picture, else its parts would show through each other.
        var alpha = painter.Alpha;
        var asOne = alpha < 1 || Color != SKColors.White;
        if (asOne)
        {
            canvas.SaveLayer(painter.Paint(Color));
            painter.Alpha = 1;
        }
        foreach (var i in player.Data.DrawOrder) DrawPart(painter, i, player.Parts[i]);
        if (asOne)
        {
            canvas.Restore();
            painter.Alpha = alpha;
        }
    }

    void DrawPart(Painter painter, int part, in PosedPart posed)
    {
        if (pictures[part].Length == 0 || posed.Alpha <= 0) return;
        var picture = pictures[part][posed.Look];
        var (width, height) = (picture.Size.Width, picture.Size.Height);
        var pivot = player!.Data.Parts[part].Pivot;
        painter.Canvas.Save();
        painter.Canvas.Concat(Downwards(posed.Transform));
        painter.Draw(picture, SKRect.Create(-pivot.X * width, (pivot.Y - 1) * height, width, height),
            SKColors.White.WithAlpha((byte)(255 * posed.Alpha + 0.5f)));
        painter.Canvas.Restore();
    }

    PuppetPlayer? Load(string name)
    {
        var load = World.Current.Assets.Load<PuppetData>(name);
        if (load.Result is null)
        {
            Log.Error(load.Error!, $"There is no puppet \"{name}\"");
            return null;
        }
        var loaded = new PuppetPlayer(load.Result);
        loaded.Completed += clip => Completed?.Invoke(clip);
        return loaded;
    }

    void Dress() => pictures = player is null ? []
        : [.. player.Data.Pictures(skin).Select(looks => looks.Select(World.Current.Assets.Picture).ToArray())];

    /// <summary>The same move for a canvas, where y points down.</summary>
    static SKMatrix Downwards(in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, -m.M12, m.M22, -m.M32, 0, 0, 1);
}
