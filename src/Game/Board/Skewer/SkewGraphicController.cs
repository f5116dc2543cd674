/*
 * Turns changes of a skewer's state into scale, opacity, layer and sideways sway on the nodes and
 * sprites it is given. Selection, fade and hint each have their own tween handle, so one can run
 * without stopping another. Selection and fade start from CurrentScale and CurrentAlpha, which
 * their update callbacks write along with the visible value. The node and sprite properties must
 * be set before the methods that use them are called.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Controls a skewer's look: picked up, faded, hinted at, cooking.</summary>
public sealed class SkewGraphicController : CachedComponent
{
    const float SelectSeconds = 0.1f, SelectedScale = 1.2f, HintSeconds = 1, BeckonAngle = 70;
    /// <summary>In front of everything that lies on the board.</summary>
    static readonly Vector3 upperLayer = new(0, 0, -5);

    public Node MainGraphic { get; set; } = null!;
    public Node SuggestionGraphic { get; set; } = null!;
    public Node OutlineGraphic { get; set; } = null!;
    public Node EffectGraphic { get; set; } = null!;
    public Sprite DefaultSpriteRenderer { get; set; } = null!;
    public OutlineSprite[] OutLineSpriteRenderer { get; set; } = [];
    /// <summary>How far the hint moves it sideways, over one second.</summary>
    public Curve SuggestionCurve { get; set; } = Curve.Linear;

    TweenHandle scaleHandle, alphaHandle, suggestionHandle;
    /// <summary>
    /// Each delegate is created at first use and kept, so a new tween does not need a new one.
    /// </summary>
    Action<float> ScaleUpdate => field ??= OnScaleUpdate;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;
    Action<float> SuggestionUpdate => field ??= progress => Beckon(SuggestionCurve.At(progress));

    public float CurrentScale { get; private set; } = 1;
    public float CurrentAlpha { get; private set; } = 1;
    public bool IsSelected { get; private set; }

    public void OnSelect()
    {
        if (IsSelected)
        {
            Log.Info("---------------- Already Selected --------------");
            return;
        }
        SetSelected(true, SelectedScale);
    }

    public void OnDeselect()
    {
        // Drops and slot changes may deselect more than once; without this check each call would
        // start the scale tween again.
        if (IsSelected) SetSelected(false, 1);
    }

    public void SetUpperLayer(bool upper) => MainGraphic.LocalPosition = upper ? upperLayer : Vector3.Zero;

    public void SetSkewerSpriteSet(SkewerSetConfig config)
    {
        DefaultSpriteRenderer.Picture = config.DefaultSprite;
        foreach (var sprite in OutLineSpriteRenderer) sprite.Picture = config.DefaultSprite;
    }

    public void SetAlpha(float alpha, float duration, float delay) =>
        Fade.To(ref alphaHandle, CurrentAlpha, alpha, duration, delay, AlphaUpdate, this);

    public void SetEffect(bool value) => EffectGraphic.IsActive = value;

    public void SetSuggestion(bool value)
    {
        // Cancelled in both cases: a loop left running would compete with a new one, or overwrite
        // the rest pose set by Beckon(0).
        suggestionHandle.Cancel();
        if (value) suggestionHandle = Tween.Run(0f, 1f, HintSeconds, SuggestionUpdate, owner: this, loops: -1);
        else Beckon(0);
    }

    void Beckon(float side)
    {
        // The tilt goes against the shift: a side of 0.1 moves the graphic by 0.1 and sets its
        // angle to -7.
        SuggestionGraphic.LocalPosition = new Vector3(side, 0, 0);
        SuggestionGraphic.Angle = -side * BeckonAngle;
    }

    void SetSelected(bool value, float scale)
    {
        IsSelected = value;
        scaleHandle.Cancel();
        // Starting from the scale reached so far avoids a jump: let go at 1.1, it shrinks from 1.1
        // to 1.
        scaleHandle = Tween.Run(CurrentScale, scale, SelectSeconds, ScaleUpdate, owner: this);
        OutlineGraphic.IsActive = value;
    }

    void OnScaleUpdate(float scale)
    {
        CurrentScale = scale;
        MainGraphic.LocalScale = new Vector3(scale);
    }

    void OnAlphaUpdate(float alpha)
    {
        CurrentAlpha = alpha;
        DefaultSpriteRenderer.Alpha = alpha;
    }
}
