namespace Tavolix.UiMenus;

/// <summary>Hangs from its pivot in a light wind.</summary>
public sealed class Sway : Component
{
    public float Degrees { get; init; } = 2.5f;
    /// <summary>Neighbours with different ones do not move in step.</summary>
    public float Phase { get; init; }

    protected override void OnFrame() => Node.Angle = Degrees * MathF.Sin((float)(Time.Now % 3600) * 1.3f + Phase);
}
