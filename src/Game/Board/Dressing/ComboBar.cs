/*
 * Builds the combo bar and runs its countdown. Each delivery raises the combo and restarts the
 * countdown with a shorter span, and the level's time callback drains it until it runs out and the
 * combo falls to zero. Other code can force that through ForceResetCombo. The handlers are added
 * on the first run and taken off again when the component is destroyed, so the events don't keep
 * calling a dead bar.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>
/// Counts sets that follow each other quickly. The higher the combo, the shorter the time for the next one. It follows the
/// level's clock, so it stands still with it.
/// </summary>
public sealed class ComboBar : Component
{
    const float SecondsLessEachTime = 1.5f, ShortestTime = 1;
    /// <summary>One alone is no combo.</summary>
    const int FirstCalled = 2;

    /// <summary>
    /// Returned by reference, so that += and -= change the slot of the current World itself.
    /// </summary>
    public static ref Action? ForceResetCombo => ref forceResetCombo.Value;

    static readonly PerWorld<Action?> forceResetCombo = new(() => null);

    float currentTimeToResetCombo;

    /// <summary>Shows how much of the time is left.</summary>
    public Image ComboSlider { get; set; } = null!;
    public Label TextCombo { get; set; } = null!;
    /// <summary>Grows for a moment with each set.</summary>
    public Node FeelAnimation { get; set; } = null!;
    public float MaxTimeCombo { get; set; } = 25;
    public int CurrentCombo { get; private set; }
    /// <summary>
    /// The whole span of the running countdown, kept as the divisor for the slider;
    /// currentTimeToResetCombo holds what is left.
    /// </summary>
    public float TimeToResetCombo { get; private set; }

    [Template("ComboBar")]
    static ComboBar Build()
    {
        var node = new Node("ComboBar");
        var bar = node.Add<ComboBar>();
        Show(node, "board/combo-bar", Vector2.Zero);
        bar.ComboSlider = Show(node, "board/combo-fill", Vector2.Zero);
        bar.FeelAnimation = Show(node, "board/combo-flame", new Vector2(-200, 8)).Node;
        // The text is a child of the flame, so the punch on FeelAnimation scales both.
        bar.TextCombo = new Node("Text", bar.FeelAnimation).Add<Label>();
        bar.TextCombo.Node.Rect.Offset = new Vector2(0, -22);
        bar.TextCombo.Style = new TextStyle { Size = 44, Outline = new SKColor(0x4a, 0x1f, 0x12) };
        return bar;

        static Image Show(Node parent, string picture, Vector2 place)
        {
            var image = new Node(picture, parent).Add<Image>();
            image.Picture = World.Current.Assets.Picture(picture);
            image.BlocksPointer = false;
            image.NativeSize().Node.Rect.Offset = place;
            return image;
        }
    }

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

    void OnDelivery(DeliveryInfo deliveryInfo)
    {
        // This comes first because the test below needs the new count, and the call copies the
        // text that is set here.
        InCreaseCombo();
        // The first set starts the countdown, but only the second one gets a call.
        if (CurrentCombo < FirstCalled) return;
        var call = Template.Find("ComboCall").Spawn<RodudiVoduVisualEffect>(deliveryInfo.StartPosition);
        call.TextRenderer.Text = TextCombo.Text;
        var grill = deliveryInfo.StartPosition - Grill.ToSet;
        call.Play(grill, grill + 0.9f * Vector3.UnitY);
    }

    public void InCreaseCombo()
    {
        CurrentCombo++;
        // With 25 seconds at most, the first set allows 23.5, the tenth 10 and the sixteenth 1;
        // from there on the lower limit holds.
        currentTimeToResetCombo = TimeToResetCombo = MathF.Max(MaxTimeCombo - SecondsLessEachTime * CurrentCombo, ShortestTime);
        TextCombo.Text = $"X{CurrentCombo}";
        Tween.Punch(Vector3.One, new Vector3(0.35f), 0.4f, scale => FeelAnimation.LocalScale = scale, owner: this);
        ComboSlider.FillAmount = 1;
    }

    public void ResetCombo()
    {
        CurrentCombo = 0;
        ComboSlider.FillAmount = 0;
        TextCombo.Text = "";
    }

    void OnInGameTimeChangeCallback(float deltaTime)
    {
        // Without a combo there is nothing to drain, and before the first set TimeToResetCombo is
        // still 0 and must not be divided by.
        if (CurrentCombo <= 0) return;
        currentTimeToResetCombo -= deltaTime;
        // With 18.8 of 23.5 seconds left, the slider stands at 0.8.
        if (currentTimeToResetCombo <= 0) ResetCombo();
        else ComboSlider.FillAmount = currentTimeToResetCombo / TimeToResetCombo;
    }
}
