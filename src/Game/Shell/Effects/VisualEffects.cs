/*
 * Plays short effects on pooled objects: a caller sets the parts and calls Play, and the run is
 * timed from there without the caller. Three classes hand a duration to RunFor of their pooled
 * base; the sprite effect instead despawns itself when its picture animation completes. The
 * floating picture also passes a progress callback, which moves, scales and fades it.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Shell;

/// <summary>One kind of particles.</summary>
public sealed class ParticleVisualEffect : PooledVisualEffect<ParticleVisualEffect>
{
    public float Duration { get; set; }
    public Particles ParticleSystem { get; set; } = null!;

    public ParticleVisualEffect Play()
    {
        ParticleSystem.Play();
        RunFor(Duration);
        return this;
    }
}

/// <summary>Several kinds of particles that make one effect together.</summary>
public sealed class AnimationVisualEffect : PooledVisualEffect<AnimationVisualEffect>
{
    public Particles[] Animator { get; set; } = [];
    public float Duration { get; set; }

    public void Play()
    {
        foreach (var particles in Animator) particles.Play();
        RunFor(Duration);
    }
}

/// <summary>Pictures that follow each other.</summary>
public sealed class SpriteVisualEffect : Component, IPoolAble<SpriteVisualEffect>
{
    AnimationHandle running;
    Action Return => field ??= this.Despawn;

    public Sprite MainGraphicRenderer { get; set; } = null!;

    public SpriteVisualEffect OnSpawn() => this;
    public void OnDespawn() { }

    public SpriteVisualEffect Play(int frameRate, Picture[] sprites)
    {
        // An earlier run must stop first: it drives the same renderer, and its completion would
        // despawn the object in the middle of the new run.
        running.TryCancel();
        running = AAnimation.Create().WithFrameRate(frameRate).WithOnComplete(Return).Bind(sprites, MainGraphicRenderer);
        return this;
    }
}

/// <summary>A picture with a text that floats up and fades.</summary>
public sealed class RodudiVoduVisualEffect : PooledVisualEffect<RodudiVoduVisualEffect>
{
    Vector3 startPosition, endPosition;
    Action<float> Progress => field ??= OnProgress;

    public Sprite[] MainGraphicRenderer { get; set; } = [];
    public Label TextRenderer { get; set; } = null!;
    public Curve AlphaCurve { get; set; } = Curve.Linear;
    public Curve ScaleCurve { get; set; } = Curve.Linear;

    public void Play(Vector3 start, Vector3 end)
    {
        (startPosition, endPosition) = (start, end);
        OnProgress(0);
        // Comes after OnProgress(0), which sets the scale from the curve: the picture stays unseen
        // until the next progress call, even if the curve starts above zero.
        Node.LocalScale = Vector3.Zero;
        RunFor(1, Progress);
    }

    void OnProgress(float progress)
    {
        Node.Position = Vector3.Lerp(startPosition, endPosition, Math.Clamp(progress, 0, 1));
        Node.LocalScale = new Vector3(ScaleCurve.At(progress));
        // The fade reads its curve backwards: at progress 0.25 it samples 0.75, so a curve that
        // rises from 0 to 1 fades the effect out.
        float alpha = AlphaCurve.At(1 - progress);
        foreach (var sprite in MainGraphicRenderer)
        {
            sprite.Color = SKColors.White;
            sprite.Alpha = alpha;
        }
        TextRenderer.Alpha = alpha;
    }
}
