using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// Counts sets that follow each other quickly. The higher the combo, the shorter the time for the next one. It follows the
/// level's clock, so it stands still with it.
/// </summary>
public sealed class ComboBar : Component
{
    const float SecondsLessEachTime = 1.5f, ShortestTime = 1;

    static readonly PerWorld<Hook> hook = new(() => new());
    public static ref Action? ForceResetCombo => ref hook.Value.ForceReset;

    sealed class Hook { public Action? ForceReset; }

    float currentTimeToResetCombo;

    /// <summary>Shows the part of the time that is left, from 0 to 1.</summary>
    public Action<float> ComboSlider { get; set; } = null!;
    public Label TextCombo { get; set; } = null!;
    /// <summary>Grows for a moment with each set.</summary>
    public Node FeelAnimation { get; set; } = null!;
    public float MaxTimeCombo { get; set; } = 25;
    public int CurrentCombo { get; private set; }
    public float TimeToResetCombo { get; private set; }

    protected override void OnFirstRun()
    {
        GamePlayEvent.OnDelivery += OnDelivery;
        GamePlayEvent.OnInGameTimeChangeCallback += OnInGameTimeChangeCallback;
        ForceResetCombo += ResetCombo;
        ResetCombo();
    }

    protected override void OnDestroyed()
    {
        GamePlayEvent.OnDelivery -= OnDelivery;
        GamePlayEvent.OnInGameTimeChangeCallback -= OnInGameTimeChangeCallback;
        ForceResetCombo -= ResetCombo;
    }

    void OnDelivery(DeliveryInfo deliveryInfo) => InCreaseCombo();

    public void InCreaseCombo()
    {
        CurrentCombo++;
        currentTimeToResetCombo = TimeToResetCombo = MathF.Max(MaxTimeCombo - SecondsLessEachTime * CurrentCombo, ShortestTime);
        TextCombo.Text = $"X{CurrentCombo}";
        Tween.Punch(Vector3.One, new Vector3(0.35f), 0.4f, scale => FeelAnimation.LocalScale = scale, owner: this);
        ComboSlider(1);
    }

    public void ResetCombo()
    {
        CurrentCombo = 0;
        ComboSlider(0);
        TextCombo.Text = "";
    }

    void OnInGameTimeChangeCallback(float deltaTime)
    {
        if (CurrentCombo <= 0) return;
        currentTimeToResetCombo -= deltaTime;
        if (currentTimeToResetCombo <= 0) ResetCombo();
        else ComboSlider(currentTimeToResetCombo / TimeToResetCombo);
    }
}
