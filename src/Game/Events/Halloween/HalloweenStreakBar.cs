using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>The five steps of the streak with the points that each brings, and a pumpkin that hops between them.</summary>
public sealed class HalloweenStreakBar : Component
{
    public const float MoveSeconds = 0.5f;
    const int Steps = 5;
    const float Width = 820, Height = 104, StepWidth = 156, Hop = 28;

    static readonly Curve moveCurve = Curve.EaseInOut, scaleCurve = Curve.Of((0, 1), (0.5f, 1.3f), (0.88f, 0.92f), (1, 1));

    TweenHandle move;

    public required Label[] TextStreak { get; init; }
    /// <summary>The marker.</summary>
    public required Node CurrentStreakPoint { get; init; }
    public required Label CurrentTextStreak { get; init; }
    public required Particles Sparkles { get; init; }

    /// <summary>The step whose value the marker shows.</summary>
    public int Step { get; private set; }

    public static string TextOf(int step) => $"x{HalloweenDataSave.Instance.GetCollectedPoint(step)}";

    public void SetStreak(int step)
    {
        move.Cancel();
        OnMoveUpdate(step, step, 1);
    }

    public void SetStreak(int from, int to, float duration)
    {
        move.Cancel();
        move = Tween.Run(0f, 1f, duration, progress => OnMoveUpdate(from, to, progress), Ease.Linear, this, onDone: to > from ? Sparkles.Play : null);
    }

    protected override void OnFirstRun() => HalloweenDataSave.Instance.isDoublePoint.Subscribe(_ => WriteValues()).RegisterTo(Life);

    void OnMoveUpdate(int from, int to, float progress)
    {
        float way = Math.Clamp(moveCurve.At(progress), 0, 1);
        CurrentStreakPoint.At(float.Lerp(XOf(from), XOf(to), way), Hop * MathF.Sin(MathF.PI * way));
        CurrentStreakPoint.LocalScale = new Vector3(scaleCurve.At(progress));
        int step = progress < 0.5f ? from : to;
        if (step == Step) return;
        Step = step;
        WriteValues();
    }

    void WriteValues()
    {
        for (int step = 0; step < Steps; step++) TextStreak[step].Text = TextOf(step);
        CurrentTextStreak.Text = TextOf(Step);
    }

    static float XOf(int step) => (Math.Clamp(step, 0, Steps - 1) - Steps / 2) * StepWidth;

    public static HalloweenStreakBar Build(Place parent)
    {
        var well = Kit.Body(parent, Width, Height, Look.Counter with { Rim = HalloweenLook.Orange.Top }).Named("Streak");
        var values = new Label[Steps];
        for (int step = 0; step < Steps; step++)
        {
            values[step] = Kit.Text(well, "", Look.Number with { Size = 42, Color = new(0xFFD9C2FF) }).Size(StepWidth - 40, 60).At(XOf(step), 2);
            if (step > 0) Kit.Icon(well, "halloween/chevron", 34).At(XOf(step) - StepWidth / 2, 0);
        }
        var marker = Kit.Area(well, 0, 0).At(XOf(0), 0).Named("Marker");
        var sparkles = Festival.Sparkles(marker);
        sparkles.Style = sparkles.Style with { Pictures = [Kit.Picture("halloween/candy"), Kit.Picture("effects/sparkle")] };
        Kit.Icon(marker, "halloween/marker", 176).At(0, 12);
        return well.Node.Add(new HalloweenStreakBar
        {
            TextStreak = values,
            CurrentStreakPoint = marker,
            CurrentTextStreak = Kit.Text(marker, "", Look.Number with { Size = 52 }).Size(136, 72).At(0, 0),
            Sparkles = sparkles,
        });
    }
}
