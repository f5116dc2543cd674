namespace Tavolix.Shell;

/// <summary>
/// The loading picture: the stall, a bar and the step that runs. Both scenes of the start show it, one after the other: each
/// fills its part of the same bar.
/// </summary>
public sealed class LoadingView
{
    const float LiftSeconds = 0.25f;

    float from, to = 1;

    public required Group Cover { get; init; }
    public required Slider LoadProgressSlider { get; init; }
    public required Label LoadProgressText { get; init; }
    public required Label LoadDescriptionText { get; init; }
    public required Button BtnRetry { get; init; }

    /// <summary>Covers the whole window, in front of all else.</summary>
    /// <param name="from">How full the bar is when this scene begins, and when it ends.</param>
    public static Node Canvas(float from, float to, out LoadingView view)
    {
        var node = new Node("CanvasFirstLoading");
        Layers.AddCanvas(node, int.MaxValue);
        view = Build(node);
        (view.from, view.to) = (from, to);
        view.Show(0);
        return node;
    }

    public static LoadingView Build(Place parent)
    {
        // Nothing behind it can be pressed.
        Kit.Dim(parent).Color = default;
        StallScene.Build(parent);
        var bar = Kit.Bar(parent, 700, 60).Top(1430);
        return new LoadingView
        {
            Cover = parent.Node.Add<Group>(),
            LoadProgressSlider = bar,
            LoadProgressText = Kit.Text(bar, "", Look.Small).Fill(),
            LoadDescriptionText = Kit.Text(parent, "", Look.Number).Size(900, 70).Top(1340),
            BtnRetry = Kit.IconButton(parent, Look.Go, "replay", 150).Top(1530).Hidden(),
        };
    }

    public void Show(float progress, MidpointRounding rounding = MidpointRounding.ToEven)
    {
        LoadProgressSlider.Value = float.Lerp(from, to, progress);
        LoadProgressText.Text = $"{MathF.Round(LoadProgressSlider.Value * 100, rounding)}%";
    }

    /// <summary>Uses the frames in which only the bar runs on to prepare shaders, behind the street. Destroy it before the cover lifts.</summary>
    public Node WarmUpShaders()
    {
        var node = Kit.Area(Cover.Node, 0, 0);
        node.SiblingIndex = 0;
        node.Add(new ShaderWarmUp { Picture = Kit.Picture("coin") });
        return node;
    }

    /// <summary>Uncovers what has been made ready behind it.</summary>
    public async Task Lift()
    {
        Cover.BlocksPointer = false;
        await Tween.Run(1f, 0f, LiftSeconds, alpha => Cover.Alpha = alpha, owner: Cover);
        Cover.Node.IsActive = false;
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
