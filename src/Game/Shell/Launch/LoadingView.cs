namespace Tavolix.Shell;

/// <summary>The stall before it opens, with a bar and what is being done. Both scenes of the start show it.</summary>
public sealed class LoadingView
{
    public required Slider Slider { get; init; }
    public required Label TxtPercent { get; init; }
    public required Label TxtDescription { get; init; }
    public required Button BtnRetry { get; init; }

    /// <summary>Covers the whole window, in front of all else.</summary>
    public static Node Canvas(out LoadingView view)
    {
        var node = new Node("CanvasFirstLoading");
        var canvas = node.Add<Canvas>();
        (canvas.FollowsCamera, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayers.Count - 1, int.MaxValue);
        view = Build(node);
        return node;
    }

    public static LoadingView Build(Place parent)
    {
        StallScene.Build(parent);
        var bar = Kit.Bar(parent, 700, 60).Top(1430);
        return new LoadingView
        {
            Slider = bar,
            TxtPercent = Kit.Text(bar, "", Look.Small).Fill(),
            TxtDescription = Kit.Text(parent, "", Look.Number).Size(900, 70).Top(1340),
            BtnRetry = Kit.IconButton(parent, Look.Go, "replay", 150).Top(1530).Hidden(),
        };
    }

    /// <summary>Waits until the player wants to try again.</summary>
    public async Task AskToRetry(CancellationToken ct)
    {
        bool isAsked = false;
        void Ask() => isAsked = true;
        BtnRetry.Clicked += Ask;
        BtnRetry.Node.IsActive = true;
        await Wait.Until(() => isAsked, ct);
        BtnRetry.Node.IsActive = false;
        BtnRetry.Clicked -= Ask;
    }
}
