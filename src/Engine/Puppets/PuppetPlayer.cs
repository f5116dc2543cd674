using System.Numerics;

namespace Tavolix.Engine;

/// <summary>
/// Plays the clips of one puppet and says where its parts stand. Knows no scene and no pictures, and allocates nothing while it runs.
/// </summary>
public sealed class PuppetPlayer
{
    /// <summary>The seconds in which a new clip blends in from the present pose.</summary>
    const float FadeTime = 0.12f;

    readonly Pose[] poses;
    readonly Pose[] left;
    readonly PosedPart[] posed;
    readonly PuppetSwing[] swings;
    PuppetClip? clip;
    PuppetClip? next;
    bool loops;
    bool nextLoops;
    bool ended;
    float time;
    float untilNext;
    float fade = 1;

    public PuppetPlayer(PuppetData data)
    {
        Data = data;
        poses = new Pose[data.Parts.Length];
        left = new Pose[data.Parts.Length];
        posed = new PosedPart[data.Parts.Length];
        swings = new PuppetSwing[data.Parts.Length];
        Advance(0);
    }

    public PuppetData Data { get; }
    public string? Clip => clip?.Name;

    /// <summary>Raised when a clip that plays once has reached its last key. It stays there until another clip is played.</summary>
    public event Action<string>? Completed;

    internal ReadOnlySpan<PosedPart> Parts => posed;

    /// <summary>Plays a clip from its start and drops what was queued.</summary>
    public void Play(string clip, bool loop = false) => Start(Data.Clip(clip), loop, 0);

    /// <summary>Plays a clip when the running pass ends, or that many seconds from now.</summary>
    public void Queue(string clip, bool loop = false, float? after = null)
    {
        next = Data.Clip(clip);
        nextLoops = loop;
        untilNext = after ?? MathF.Max(0, (this.clip?.Length ?? 0) - time);
    }

    public void Advance(float seconds)
    {
        time += seconds;
        fade = MathF.Min(1, fade + seconds / FadeTime);
        if (clip is not null && time >= clip.Length && !ended)
        {
            if (loops)
            {
                time %= clip.Length;
            }
            else
            {
                ended = true;
                Completed?.Invoke(clip.Name);
            }
        }
        if (next is not null && (untilNext -= seconds) <= 0) Start(next, nextLoops, -untilNext);
        Sample();
        Place(seconds);
    }

    void Start(PuppetClip clip, bool loop, float time)
    {
        // the first clip has nothing to take over from
        fade = this.clip is null ? 1 : 0;
        poses.CopyTo(left, 0);
        this.clip = clip;
        this.time = time;
        loops = loop;
        ended = false;
        next = null;
    }

    void Sample()
    {
        for (int i = 0; i < poses.Length; i++) poses[i] = new Pose { Stretch = Vector2.One, Alpha = Data.Parts[i].Alpha };
        foreach (var track in clip?.Tracks ?? [])
        {
            var value = track.At(time);
            ref var pose = ref poses[track.Part];
            switch (track.Channel)
            {
                case PuppetChannel.Turn: pose.Turn = value.X; break;
                case PuppetChannel.Move: pose.Move = value; break;
                case PuppetChannel.Stretch: pose.Stretch = value; break;
                case PuppetChannel.Alpha: pose.Alpha = value.X; break;
                case PuppetChannel.Look: pose.Look = (int)value.X; break;
            }
        }
        if (fade == 1) return;
        float share = Ease.InOutSine.At(fade);
        for (int i = 0; i < poses.Length; i++) poses[i] = Pose.Mix(left[i], poses[i], share);
    }

    void Place(float seconds)
    {
        for (int i = 0; i < posed.Length; i++)
        {
            var part = Data.Parts[i];
            var pose = poses[i];
            var carrier = part.Parent < 0 ? PosedPart.Ground : posed[part.Parent];
            var at = part.At + pose.Move;
            float turn = part.Turn + pose.Turn;
            if (part.Swing > 0) turn += swings[i].Follow(part, Vector2.Transform(at, carrier.Transform), carrier.Turn, seconds);
            posed[i] = new PosedPart(
                Matrix3x2.CreateScale(part.Stretch * pose.Stretch) * Matrix3x2.CreateRotation(float.DegreesToRadians(turn))
                    * Matrix3x2.CreateTranslation(at) * carrier.Transform,
                carrier.Turn + turn, carrier.Alpha * pose.Alpha, pose.Look);
        }
    }

    /// <summary>A part's offset from its resting pose.</summary>
    struct Pose
    {
        public float Turn, Alpha;
        public Vector2 Move, Stretch;
        public int Look;

        public static Pose Mix(in Pose from, in Pose to, float share) => new()
        {
            Turn = float.Lerp(from.Turn, to.Turn, share),
            Alpha = float.Lerp(from.Alpha, to.Alpha, share),
            Move = Vector2.Lerp(from.Move, to.Move, share),
            Stretch = Vector2.Lerp(from.Stretch, to.Stretch, share),
            Look = to.Look,
        };
    }
}

/// <param name="Transform">From the part, its pivot at zero, to the puppet.</param>
/// <param name="Turn">Degrees that the part and all that carry it are turned by.</param>
readonly record struct PosedPart(Matrix3x2 Transform, float Turn, float Alpha, int Look)
{
    public static readonly PosedPart Ground = new(Matrix3x2.Identity, 0, 1, 0);
}
