using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// What the rest of the game asks of the scene behind the board: to darken while the player chooses a skewer, and to say
/// where the level screen's bars belong.
/// </summary>
public sealed class GameBackground : Component
{
    public static ref Action<bool>? SetFocusBackgroundEvent => ref setFocusBackground.Value;
    public static ref Func<Vector3>? GetLevelPositionEvent => ref getLevelPosition.Value;
    public static ref Func<Vector3>? GetSkewerPositionEvent => ref getSkewerPosition.Value;

    static readonly PerWorld<Action<bool>?> setFocusBackground = new(() => null);
    static readonly PerWorld<Func<Vector3>?> getLevelPosition = new(() => null), getSkewerPosition = new(() => null);

    float focusBackgroundAlpha;
    TweenHandle focusBackgroundHandle;

    public Graphic FocusBackground { get; set; } = null!;
    /// <summary>The overlay's alpha without and with focus.</summary>
    public FloatRange AlphaRange { get; set; } = new(0, 0.7f);
    public Node LevelPosition { get; set; } = null!;
    public Node SkewerPosition { get; set; } = null!;

    public void SetFocusBackground(bool active)
    {
        focusBackgroundHandle.Cancel();
        focusBackgroundHandle = Tween.Run(focusBackgroundAlpha, active ? 1f : 0f, 0.5f, OnFocusUpdate, owner: this);
    }

    public Vector3 GetLevelPosition() => LevelPosition.Position;
    public Vector3 GetSkewerPosition() => SkewerPosition.Position;

    protected override void OnFirstRun()
    {
        SetFocusBackgroundEvent += SetFocusBackground;
        GetLevelPositionEvent += GetLevelPosition;
        GetSkewerPositionEvent += GetSkewerPosition;
    }

    protected override void OnDestroyed()
    {
        SetFocusBackgroundEvent -= SetFocusBackground;
        GetLevelPositionEvent -= GetLevelPosition;
        GetSkewerPositionEvent -= GetSkewerPosition;
    }

    void OnFocusUpdate(float value)
    {
        focusBackgroundAlpha = value;
        FocusBackground.Alpha = float.Lerp(AlphaRange.m_Min, AlphaRange.m_Max, Math.Clamp(value, 0, 1));
    }
}

/// <summary>Moves its element, once, to the height that the background keeps for the level bar.</summary>
public sealed class LevelBarPosition : CachedComponent
{
    protected override void OnFirstRun() => UpdatePosition();

    public void UpdatePosition() => Transform.MoveToHeight(GameBackground.GetLevelPositionEvent);
}

/// <summary>Moves its element, once, to the height that the background keeps for the bar that counts the skewers.</summary>
public sealed class SkewerBarPosition : CachedComponent
{
    protected override void OnFirstRun() => UpdatePosition();

    public void UpdatePosition() => Transform.MoveToHeight(GameBackground.GetSkewerPositionEvent);
}

static class BarHeight
{
    public static void MoveToHeight(this Node element, Func<Vector3>? anchor) =>
        element.Position = element.Position with { Y = anchor?.Invoke().Y ?? 0 };
}
