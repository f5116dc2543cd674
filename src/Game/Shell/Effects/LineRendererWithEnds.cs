namespace Tavolix.Shell;

/// <summary>Keeps a line between two objects, and an effect at its far end.</summary>
public sealed class LineRendererWithEnds : Component
{
    public bool useUpdate { get; set; } = true;
    /// <summary>Places the line once more at the end of the frame, for ends that have moved meanwhile.</summary>
    public bool useLateUpdate { get; set; } = true;
    public Line lineRenderer { get; set; } = null!;
    public Node end1 { get; set; } = null!;
    public Node end2 { get; set; } = null!;
    public Node? endFx { get; set; }

    protected override void OnCreated() => lineRenderer.Points = new System.Numerics.Vector3[2];

    protected override void OnFrame()
    {
        if (useUpdate) SetPoints();
        if (endFx is not null) endFx.Position = end2.Position;
    }

    protected override void OnFrameEnd()
    {
        if (useLateUpdate) SetPoints();
    }

    void SetPoints() => (lineRenderer.Points[0], lineRenderer.Points[1]) = (end1.Position, end2.Position);
}
