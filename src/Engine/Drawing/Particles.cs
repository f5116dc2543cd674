using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// A particle emitter: sparkles, smoke, shards. In the open world 100 of their units make one world unit,
/// on a canvas they are the canvas's own. They move along with their node and allocate nothing while they fly.
/// </summary>
public sealed class Particles : Graphic
{
    struct Particle
    {
        public Picture Picture;
        public SKColor Color;
        public Vector2 Position, Velocity;
        public float Age, Life, Size, Turn, Spin;
    }

    Particle[] particles = new Particle[16];
    int count;
    float left, due;
    Vector3 place;

    public Particles() => BlocksPointer = false;

    public ParticleStyle Style { get; set; } = null!;
    public bool PlaysOnStart { get; set; }

    /// <summary>True until the emission has ended and the last particle has gone.</summary>
    public bool IsPlaying => count > 0 || left > 0;

    /// <summary>Raised when the last particle has gone.</summary>
    public event Action? Ended;

    /// <summary>Emits the burst and starts the emission. Living particles go on.</summary>
    public void Play()
    {
        left = Style.Rate > 0 || Style.RateOverDistance > 0 ? Style.Seconds : 0;
        due = 0;
        place = Node.Position;
        Burst(Style.Burst);
    }

    public void Burst(int amount)
    {
        for (int i = 0; i < amount; i++) Start();
    }

    /// <summary>Stops the emission. Living particles go on.</summary>
    public void Stop() => left = 0;

    public void Clear()
    {
        count = 0;
        left = 0;
    }

    protected override void OnFirstRun()
    {
        if (PlaysOnStart) Play();
    }

    // What was hidden in flight must not fly on when the node is shown again, maybe elsewhere.
    protected override void OnDisabled() => Clear();

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        float seconds = Time.Delta;
        Move(seconds);
        float way = Style.RateOverDistance > 0 ? LeaveBehind() : 0;
        if (left > 0)
        {
            due += Style.Rate * Math.Min(seconds, left) + Style.RateOverDistance * way;
            left -= seconds;
            for (; due >= 1; due--) Start();
        }
        if (!IsPlaying) Ended?.Invoke();
    }

    /// <summary>Keeps living particles in place while the node moves, and returns how far it moved.</summary>
    float LeaveBehind()
    {
        var before = Node.ToLocal(place) / Unit;
        place = Node.Position;
        var back = new Vector2(before.X, before.Y);
        for (int i = 0; i < count; i++) particles[i].Position += back;
        return back.Length();
    }

    float Unit => Node.HasRect ? 1 : 1 / Sprite.UnitsPerWorldUnit;

    void Start()
    {
        if (count == particles.Length) Array.Resize(ref particles, count * 2);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Style.Direction.Any()));
        var random = RandomSource.Shared;
        particles[count++] = new Particle
        {
            Picture = Style.Pictures[random.Range(0, Style.Pictures.Length)],
            Color = Style.Colors[random.Range(0, Style.Colors.Length)],
            Position = new Vector2(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)) * Style.Area,
            Velocity = new Vector2(cos, sin) * Style.Speed.Any(),
            Life = Style.Life.Any(),
            Size = Style.Size.Any(),
            Turn = Style.Turn.Any(),
            Spin = Style.Spin.Any(),
        };
    }

    void Move(float seconds)
    {
        float kept = MathF.Exp(-Style.Drag * seconds);
        for (int i = count - 1; i >= 0; i--)
        {
            ref var it = ref particles[i];
            it.Age += seconds;
            if (it.Age >= it.Life)
            {
                it = particles[--count];
                continue;
            }
            it.Velocity = it.Velocity * kept + Style.Pull * seconds;
            it.Position += it.Velocity * seconds;
            it.Turn += it.Spin * seconds;
        }
    }

    public override void Draw(Painter painter)
    {
        if (count == 0) return;
        float unit = Unit;
        var canvas = Style.Glows ? painter.Canvas : null;
        for (int i = 0; i < count; i++)
        {
            ref readonly var it = ref particles[i];
            float at = it.Age / it.Life;
            float size = it.Size * Style.SizeOverLife.At(at), alpha = Math.Min(Style.AlphaOverLife.At(at) * Alpha, 1);
            if (size <= 0 || alpha <= 0) continue;

            var (width, height) = (it.Picture.Size.Width * size, it.Picture.Size.Height * size);
            var target = SKRect.Create(-width / 2, -height / 2, width, height);
            var color = it.Color.WithAlpha((byte)(it.Color.Alpha * alpha));
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(it.Turn));
            var pose = new SKMatrix(cos * unit, sin * unit, it.Position.X * unit, -sin * unit, cos * unit, -it.Position.Y * unit, 0, 0, 1);
            if (canvas is null) painter.Draw(it.Picture, target, color, pose);
            else DrawLight(canvas, it.Picture, target, painter.Paint(color), pose);
        }
    }

    static void DrawLight(SKCanvas canvas, Picture picture, SKRect target, SKPaint paint, in SKMatrix pose)
    {
        paint.BlendMode = SKBlendMode.Plus;
        canvas.Save();
        canvas.Concat(pose);
        picture.Draw(canvas, target, paint);
        canvas.Restore();
        paint.BlendMode = SKBlendMode.SrcOver;
    }
}
