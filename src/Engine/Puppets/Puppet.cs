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

    /// <summary>The name of one of the figure's skins, or null for its default look.</summary>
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

    /// <summary>Raised when a clip that plays once has ended. It holds its last pose until another clip is played.</summary>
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
        var size = SKMatrix.CreateScale(Node.HasRect ? 1 : 1 / Sprite.UnitsPerWorldUnit, Node.HasRect ? 1 : 1 / Sprite.UnitsPerWorldUnit);

        // A puppet fades as one picture, else its parts would show through each other.
        float alpha = painter.Alpha * Alpha;
        if (alpha >= 1)
        {
            DrawParts(painter, size);
            return;
        }
        painter.Canvas.SaveLayer(size.MapRect(Bounds()), painter.Paint(SKColors.White.WithAlpha(Color.Alpha)));
        float outer = painter.Alpha;
        painter.Alpha = 1;
        DrawParts(painter, size);
        painter.Canvas.Restore();
        painter.Alpha = outer;
    }

    void DrawParts(Painter painter, in SKMatrix size)
    {
        foreach (int i in player!.Data.DrawOrder)
            if (Shown(i) is var (picture, area, pose))
                painter.Draw(picture, area, Color.WithAlpha((byte)(255 * player.Parts[i].Alpha + 0.5f)), size.PreConcat(pose));
    }

    /// <summary>Of the present pose. A layer without bounds would cost as much as the whole window.</summary>
    SKRect Bounds()
    {
        var bounds = SKRect.Empty;
        foreach (int i in player!.Data.DrawOrder)
            if (Shown(i) is var (_, area, pose)) bounds = SKRect.Union(bounds, pose.MapRect(area));
        return bounds;
    }

    (Picture Picture, SKRect Area, SKMatrix Pose)? Shown(int part)
    {
        ref readonly var posed = ref player!.Parts[part];
        if (pictures[part].Length == 0 || posed.Alpha <= 0) return null;
        var picture = pictures[part][posed.Look];
        var (width, height) = (picture.Size.Width, picture.Size.Height);
        var pivot = player.Data.Parts[part].Pivot;
        return (picture, SKRect.Create(-pivot.X * width, (pivot.Y - 1) * height, width, height), Downwards(posed.Transform));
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

    /// <summary>Mirrors a transform for a canvas, where y points down.</summary>
    static SKMatrix Downwards(in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, -m.M12, m.M22, -m.M32, 0, 0, 1);
}
