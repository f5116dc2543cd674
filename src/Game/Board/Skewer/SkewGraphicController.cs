using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>What a skewer looks like: picked up, faded, hinted at, cooking.</summary>
public sealed class SkewGraphicController : CachedComponent
{
    const float SelectSeconds = 0.1f, SelectedScale = 1.2f, HintSeconds = 1, BeckonAngle = 70, WakeSeconds = 0.25f, AlphaInShade = 0.85f;
    static readonly SKColor dark = SKColor.Parse("#A07C86");
    /// <summary>In front of everything that lies on the board.</summary>
    static readonly Vector3 upperLayer = new(0, 0, -5);

    public Node MainGraphic { get; set; } = null!;
    /// <summary>On the main graphic.</summary>
    public Group MainGroup { get; set; } = null!;
    public Node SuggestionGraphic { get; set; } = null!;
    public Node OutlineGraphic { get; set; } = null!;
    public Node EffectGraphic { get; set; } = null!;
    public Sprite DefaultSpriteRenderer { get; set; } = null!;
    /// <summary>What covers the food: it stands in the same shade.</summary>
    public Sprite[] CoverRenderers { get; set; } = [];
    public OutlineSprite[] OutLineSpriteRenderer { get; set; } = [];
    /// <summary>How far the hint moves it sideways, over one second.</summary>
    public Curve SuggestionCurve { get; set; } = Curve.Linear;

    TweenHandle scaleHandle, alphaHandle, suggestionHandle, shadeHandle;
    Action<float> ScaleUpdate => field ??= OnScaleUpdate;
    Action<float> AlphaUpdate => field ??= OnAlphaUpdate;
    Action<float> ShadeUpdate => field ??= OnShadeUpdate;
    Action<float> SuggestionUpdate => field ??= progress => Beckon(SuggestionCurve.At(progress));

    public float CurrentScale { get; private set; } = 1;
    public float CurrentAlpha { get; private set; } = 1;
    public float CurrentShade { get; private set; }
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

    /// <summary>What waits in a hidden layer stands in the shade, and comes to light on its way up.</summary>
    public void SetWaiting(bool value, float delay = 0)
    {
        if (value) Fade.To(ref shadeHandle, CurrentShade, 1, 0, 0, ShadeUpdate, this);
        else if (CurrentShade > 0) Fade.To(ref shadeHandle, CurrentShade, 0, WakeSeconds, delay, ShadeUpdate, this);
    }

    public void SetEffect(bool value) => EffectGraphic.IsActive = value;

    public void SetSuggestion(bool value)
    {
        suggestionHandle.Cancel();
        if (value) suggestionHandle = Tween.Run(0f, 1f, HintSeconds, SuggestionUpdate, owner: this, loops: -1);
        else Beckon(0);
    }

    void Beckon(float side)
    {
        SuggestionGraphic.LocalPosition = new Vector3(side, 0, 0);
        SuggestionGraphic.Angle = -side * BeckonAngle;
    }

    void SetSelected(bool value, float scale)
    {
        IsSelected = value;
        scaleHandle.Cancel();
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

    void OnShadeUpdate(float shade)
    {
        CurrentShade = shade;
        MainGroup.Alpha = float.Lerp(1, AlphaInShade, shade);
        var light = SKColors.White.Towards(dark, shade);
        DefaultSpriteRenderer.Color = light.WithAlpha(DefaultSpriteRenderer.Color.Alpha);
        foreach (var cover in CoverRenderers) cover.Color = light.WithAlpha(cover.Color.Alpha);
    }
}
