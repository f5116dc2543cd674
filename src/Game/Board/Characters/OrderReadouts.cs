using System.Numerics;

namespace Tavolix.Board;

/// <summary>Shows how many orders of its visit a customer has placed.</summary>
public sealed class CharacterDeliveryStepHandler(Label text) : IHandleDeliveryStep
{
    public void SetStep(int currentStep, int totalSteps) => text.Text = $"{currentStep}/{totalSteps}";
}

/// <summary>Shows how long a character will still wait.</summary>
public sealed class CharacterDeliveryTimeHandler(ProcessBar processBar, Label text) : IHandleDeliveryTime
{
    int shownSeconds = -1;

    public float MaxTime { get; private set; }
    public float CurrentTime { get; private set; }

    public void SetMaxTime(float maxTime) => MaxTime = maxTime;

    public void SetTime(float time)
    {
        CurrentTime = Math.Clamp(time, 0, MaxTime);
        processBar.SetProcess(CurrentTime / MaxTime);
        // Called each frame, while the text changes once a second.
        int seconds = (int)CurrentTime;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        text.Text = $"{seconds / 60:00}:{seconds % 60:00}";
    }
}

/// <summary>A bar whose filling stays at the empty end as it shrinks, and turns red before it is gone.</summary>
public sealed class ProcessBar : Component
{
    const float Urgent = 0.25f;

    public Node MinPosition { get; set; } = null!;
    public Node MaxPosition { get; set; } = null!;
    public Node MainProcess { get; set; } = null!;
    public Shape Filling { get; set; } = null!;
    public required ShapeStyle CalmStyle { get; init; }
    public required ShapeStyle UrgentStyle { get; init; }

    public void SetProcess(float process)
    {
        float part = Math.Clamp(process, 0, 1);
        var empty = MinPosition.LocalPosition;
        var full = MaxPosition.LocalPosition;
        MainProcess.LocalPosition = empty + part / 2 * (full - empty);
        MainProcess.LocalScale = new Vector3(part, 1, 1);
        Filling.Style = part > Urgent ? CalmStyle : UrgentStyle;
    }
}
