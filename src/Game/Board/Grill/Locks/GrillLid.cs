using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>A lid that rises by one unit while it fades to nothing.</summary>
public sealed class GrillLid
{
    public const float MoveSeconds = 0.5f;

    TweenHandle grillLidMotion;
    Vector3 startGrillLidPosition;
    bool isSetupPosition;
    Action<float> LidUpdate => field ??= OnGrillLidUpdate;

    public Node GrillLidTransform { get; set; } = null!;
    public Sprite[] GrillLidRenderers { get; set; } = [];
    /// <summary>0 closed, 1 open.</summary>
    public float Progress { get; private set; }

    /// <summary>Where it lies on its grill when it first moves is where it is closed. The grill itself moves with the window's size.</summary>
    public void SetupPosition()
    {
        if (isSetupPosition) return;
        isSetupPosition = true;
        startGrillLidPosition = GrillLidTransform.LocalPosition;
    }

    public TweenHandle OpenGrillLid() => Move(0, 1);
    public TweenHandle CloseGrillLid() => Move(1, 0);

    public void CloseImmediate()
    {
        SetupPosition();
        grillLidMotion.Cancel();
        OnGrillLidUpdate(0);
    }

    public void OnGrillLidUpdate(float progress)
    {
        Progress = progress;
        float open = Math.Clamp(progress, 0, 1);
        GrillLidTransform.LocalPosition = startGrillLidPosition + Vector3.UnitY * open;
        byte shade = (byte)MathF.Round(255 * (1 - open));
        foreach (var sprite in GrillLidRenderers) sprite.Color = new SKColor(shade, shade, shade, shade);
    }

    TweenHandle Move(float from, float to)
    {
        SetupPosition();
        grillLidMotion.Cancel();
        return grillLidMotion = Tween.Run(from, to, MoveSeconds, LidUpdate, owner: GrillLidTransform);
    }
}
