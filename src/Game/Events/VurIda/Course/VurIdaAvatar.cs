/*
 * Poses one racer from curves, on a pot, in a jump or in a fall. Init comes first, because place,
 * size and glow depend on the index. InitPosition then sets the figure on a pot. For a move,
 * SetupJump records both ends, and either JumpToStage or DropOut runs a tween that feeds the
 * curves to Pose. A fall keeps the recorded start but replaces the end with its point in the soup.
 */
using System.Numerics;

namespace Tavolix.Events;

/// <summary>One racer: a portrait that stands on its origin, jumps from pot to pot and falls into the soup.</summary>
public sealed class VurIdaAvatar : Component
{
    const int You = 3102;
    const float Size = 90, OthersScale = 0.9f, JumpSeconds = 0.75f, FallSeconds = 1.5f, GlowUntilFade = 0.1f;
    /// <summary>The progress at which a jump touches the lid, and a fall the soup.</summary>
    const float Touchdown = 0.85f, Splash = 1;

    // A jump runs from 0 to 1: crouch, fly, land and spring back.
    static readonly Curve jumpCurve = new(new(0.12f, 0, 0, 1.5f), new(Touchdown, 1, 1.1f, 0));
    /// <summary>
    /// Height and way share the span from 0.12 to Touchdown, so the figure leaves the lid as it
    /// starts to travel and lands as it arrives. Change both together. At 0.75 seconds a jump, the
    /// flight takes about 0.55 seconds.
    /// </summary>
    static readonly Curve jumpHeightCurve = new(new(0.12f, 0, 0, 1040), new(Touchdown, 0, -1040, 0));
    static readonly Curve jumpRotateCurve = Curve.Of((0, 0), (0.12f, 8), (0.4f, -16), (0.75f, 8), (1, 0));
    /// <summary>
    /// Below 1 is squashed, above 1 drawn out; Stretch adapts the width.
    /// </summary>
    static readonly Curve jumpStretchCurve = Curve.Of((0, 1), (0.1f, 0.78f), (0.22f, 1.16f), (0.5f, 1), (0.82f, 1.1f), (0.91f, 0.8f), (1, 1));
    // A fall runs from 0 to 2: teeter, tumble into the soup, bob up once and sink.
    static readonly Curve dropOutCurve = new(new(0.35f, 0, 0, 1.8f), new(Splash, 1, 1.2f, 0));
    /// <summary>
    /// Measured from the line between start and soup: after the splash the figure dips to -22, is
    /// back at 0 at 1.4 and ends at -40.
    /// </summary>
    static readonly Curve dropOutHeightCurve = new(new(0.35f, 0, 0, 950), new(Splash, 0, -950, -300), new(1.15f, -22, 0, 0), new(1.4f, 0, 0, 0),
        new(2, -40, -90, 0));
    static readonly Curve dropOutRotateCurve =
        Curve.Of((0, 0), (0.1f, 14), (0.22f, -14), (0.35f, 12), (0.7f, 55), (Splash, 40), (1.4f, -12), (2, 14));
    /// <summary>
    /// Starts only after the splash, so the figure is fully visible while it falls.
    /// </summary>
    static readonly Curve dropOutFadeCurve = new(new(1.3f, 0, 0, 0.6f), new(2, 1, 1.6f, 0));

    /// <summary>
    /// The running jump or fall. DropOut cancels it first, so that two tweens don't set the same
    /// position.
    /// </summary>
    TweenHandle jumpMotionHandle;

    public required UserAvatarFrame Portrait { get; init; }
    public required Node PlayerGlow { get; init; }
    public int Index { get; private set; }
    public bool IsPlayer => Index == 0;
    public Vector2 StartPosition { get; private set; }
    /// <summary>
    /// The manager sorts the crowd by this before anyone falls, so it must be set for all figures
    /// by then.
    /// </summary>
    public Vector2 EndPosition { get; private set; }
    /// <summary>The drawing order to take halfway through the next jump, or -1.</summary>
    public int EndJumpSiblingIndex { get; set; } = -1;
    public Vector2 Position { get => Node.Rect.Offset; private set => Node.Rect.Offset = value; }

    public static VurIdaAvatar Build(Place parent)
    {
        var figure = Kit.Area(parent, 0, 0).Named("Racer");
        // Built before the portrait, so that it shines behind it.
        var glow = Kit.Area(figure, 0, 0).At(0, Size / 2).Hidden();
        Kit.Icon(glow, "effects/glow", 260).Color = new(0xFFFFF3A0);
        Kit.Body(glow, Size + 12, Size + 12, Look.Go.ForHeight(Size) with { Shadow = default, Depth = 0 });
        Kit.Text(Kit.Note(glow, "", Look.Go).Size(84, 40).At(0, Size / 2 + 18), You, Look.Small with { Size = 28 }).Fill(new Edges(8, 0, 8, 2));
        return figure.Add(new VurIdaAvatar { PlayerGlow = glow, Portrait = UserAvatarFrame.Build(figure, Size).At(0, Size / 2) });
    }

    /// <summary>Figures at these places, the first in front: that one is the player.</summary>
    public static VurIdaAvatar[] BuildCrowd(Place parent, IEnumerable<Vector2> places)
    {
        var crowd = Kit.Area(parent, 0, 0).Named("Crowd");
        VurIdaAvatar[] figures = [.. places.Select(place => Build(crowd).At(place.X, place.Y))];
        // Each figure in turn goes to the very back, so the last one ends up furthest back and the
        // first in front. Init is left to the caller; until then each has index 0 and counts as
        // the player.
        foreach (var figure in figures) figure.Node.SiblingIndex = 0;
        return figures;
    }

    /// <summary>Index 0 looks like the player, any other like a stranger.</summary>
    public void Init(int index)
    {
        Index = index;
        PlayerGlow.IsActive = IsPlayer;
        var looks = ProfileGlobalConfig.Instance;
        Portrait.SetIsCurrentUser(IsPlayer);
        // Drawn anew at each call, so a stranger keeps no face from one crowd to the next.
        if (!IsPlayer) Portrait.SetUpProfile(looks.GetRandomAvatarIndex(), looks.GetRandomFrameIndex(), looks.GetRandomBadgeIndex());
    }

    public void InitPosition(VurIdaStage stage)
    {
        Position = PlaceOn(stage);
        // Also gives strangers their smaller size, which is why Init must have run.
        Stretch(1);
    }

    /// <summary>
    /// A stranger's landing place is random and is drawn once here, so that sorting and jumping use
    /// the same one.
    /// </summary>
    public void SetupJump(VurIdaStage stage) => (StartPosition, EndPosition) = (Position, PlaceOn(stage));

    public void JumpToStage(float delay)
    {
        int jumpDirection = EndPosition.X < StartPosition.X ? -1 : 1;
        // Timed to the landing: with a delay of 0.5 it sounds after 0.5 + 0.85 * 0.75, about 1.14
        // seconds.
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxRaceHop, delay + Touchdown * JumpSeconds);
        jumpMotionHandle = Tween.Run(0f, 1f, JumpSeconds, progress =>
        {
            Pose(jumpCurve.At(progress), jumpHeightCurve.At(progress), jumpRotateCurve.At(progress) * jumpDirection);
            Stretch(jumpStretchCurve.At(progress));
            // Frames may skip the exact middle, hence the comparison; the reset to -1 makes the
            // change happen once per jump.
            if (progress >= 0.5f && EndJumpSiblingIndex >= 0)
            {
                Node.SiblingIndex = EndJumpSiblingIndex;
                EndJumpSiblingIndex = -1;
            }
        }, Ease.Linear, this, delay);
    }

    /// <param name="splashed">Runs once, when the figure hits the soup.</param>
    public void DropOut(float delay, Vector2 point, Action<Vector2>? splashed)
    {
        EndPosition = point;
        int dropOutDirection = Position.X > point.X ? 1 : -1;
        jumpMotionHandle.Cancel();
        jumpMotionHandle = Tween.Run(0f, 2f, FallSeconds, progress =>
        {
            Pose(dropOutCurve.At(progress), dropOutHeightCurve.At(progress), dropOutRotateCurve.At(progress) * dropOutDirection);
            SetFade(dropOutFadeCurve.At(progress));
            if (progress < Splash) return;
            // Progress stays past the splash for the second half of the fall, about 0.75 seconds
            // of frames, so the callback is cleared after its first run.
            splashed?.Invoke(point);
            splashed = null;
        }, Ease.Linear, this, delay);
    }

    public void SetFade(float fade)
    {
        Portrait.SetFadeVurIda(fade);
        // The glow doesn't fade with the portrait but goes out at once when the fade reaches 0.1.
        PlayerGlow.IsActive = IsPlayer && fade < GlowUntilFade;
    }

    Vector2 PlaceOn(VurIdaStage stage) => IsPlayer ? stage.Position : stage.GetRandomPositionInRect();

    void Pose(float way, float height, float angle)
    {
        Position = Vector2.Lerp(StartPosition, EndPosition, way) + Vector2.UnitY * height;
        Node.Angle = angle;
    }

    /// <summary>
    /// The width is the inverse of the height, so the area stays the same: 0.8 tall is 1.25 wide.
    /// </summary>
    void Stretch(float tall) => Node.LocalScale = new Vector3(1 / tall, tall, 1) * (IsPlayer ? 1 : OthersScale);
}
