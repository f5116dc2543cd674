/*
 * Drives a character's looks through parts that must be assigned before use: a puppet for the
 * clips, a graphic to mirror, a group to show or hide, and a bubble. One tween handle holds the
 * bubble's scaling and another the timer that ends a mood, so starting a new bubble tween or mood
 * first cancels the one before.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Plays a character's moods, turns it round and lets its speech bubble pop up and shrink away.</summary>
public abstract class CharacterGraphicController : Component
{
    const float MoodSeconds = 3, BubbleSeconds = 0.5f;
    static readonly Vector3[] flipVector3 = [Vector3.One, new(-1, 1, 1)];

    TweenHandle bubbleHandle, animTransitionHandle;
    /// <summary>
    /// The delegate is made at first use and then kept, so repeated tweens do not allocate a new
    /// one.
    /// </summary>
    Action PlayIdleAnimationCache => field ??= PlayIdleAnimation;
    Action<float> OnBubbleUpdateCache => field ??= OnBubbleUpdate;
    Action OnCleanBubbleCompleteCache => field ??= OnCleanBubbleComplete;

    public Node GraphicGroup { get; set; } = null!;
    public Puppet SkeletonPlayer { get; set; } = null!;
    public Node MainGraphic { get; set; } = null!;
    public OrderBubble BubbleGroup { get; set; } = null!;

    public void PlayIdleAnimation() => SkeletonPlayer.Play("idle", loop: true);
    public void PlayMoveAnimation() => PlayUntilNext("move");
    public void PlayAngryAnimation() => PlayUntilNext("angry");
    public void PlayHappyAnimation() => PlayThenIdle("happy");
    public void PlayThinkingAnimation() => PlayThenIdle("thinking");

    /// <summary>
    /// Zero counts as turned: 1 gives the scale (1, 1, 1), while 0 and -1 give (-1, 1, 1).
    /// </summary>
    public void SetRotate(int rotate) => MainGraphic.LocalScale = flipVector3[rotate > 0 ? 0 : 1];
    public void SetActive(bool isActive) => GraphicGroup.IsActive = isActive;
    public void SetBubbleActive(bool isActive) => BubbleGroup.Node.IsActive = isActive;
    public void FitBubble(int orderCount) => BubbleGroup.Fit(orderCount);

    public void PopBubble()
    {
        SetBubbleActive(true);
        // A shrink still under way would hide the bubble again when it ends.
        bubbleHandle.Cancel();
        bubbleHandle = Tween.Run(0f, 1f, BubbleSeconds, OnBubbleUpdateCache, Ease.OutBack);
    }

    public void CleanBubble()
    {
        bubbleHandle.Cancel();
        bubbleHandle = Tween.Run(1f, 0f, BubbleSeconds, OnBubbleUpdateCache, Ease.InBack, onDone: OnCleanBubbleCompleteCache);
    }

    protected override void OnDestroyed()
    {
        bubbleHandle.Cancel();
        animTransitionHandle.Cancel();
    }

    // An older mood's way back to idle must not end a newer mood.
    void PlayUntilNext(string clip)
    {
        animTransitionHandle.Cancel();
        SkeletonPlayer.Play(clip, loop: true);
    }

    void PlayThenIdle(string clip)
    {
        PlayUntilNext(clip);
        // Nothing is animated here: the tween is a three-second timer, during which the mood's
        // clip loops.
        animTransitionHandle = Tween.Run(0f, 1f, MoodSeconds, onDone: PlayIdleAnimationCache);
    }

    /// <summary>
    /// The Back easings overshoot, so the scale goes briefly above 1.
    /// </summary>
    void OnBubbleUpdate(float value) => BubbleGroup.Node.LocalScale = new Vector3(value);
    void OnCleanBubbleComplete() => SetBubbleActive(false);
}

public sealed class CustomerGraphicController : CharacterGraphicController;

public sealed class ShipperGraphicController : CharacterGraphicController;
