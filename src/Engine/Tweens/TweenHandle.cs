using System.Runtime.CompilerServices;

namespace Tavolix.Engine;

/// <summary>
/// A started tween or sequence. Safe to keep and to use after the end, when it does nothing; so does <c>default</c>.
/// </summary>
public readonly struct TweenHandle
{
    readonly Motion? motion;
    readonly int life;

    internal TweenHandle(Motion motion)
    {
        this.motion = motion;
        life = motion.Life;
    }

    /// <summary>True from the start, its delay included, until it is done or cancelled. Already false in its own completion.</summary>
    public bool IsActive => Running is not null;

    /// <summary>Stops it where it is. Its completion does not run.</summary>
    public void Cancel() => Running?.Cancel();

    /// <summary>Jumps to the end and runs the completion now. An endless one jumps to the end of its running loop.</summary>
    public void Complete() => Running?.Complete();

    /// <summary>
    /// Done with the tween, in the same frame step and after its completion. A tween that is cancelled, or whose owner goes,
    /// ends the await with <see cref="OperationCanceledException"/>: what would follow nearly always touches what has gone.
    /// One that has already ended, however, is simply done.
    /// </summary>
    public Task Task => Running?.Ended ?? Task.CompletedTask;

    public TaskAwaiter GetAwaiter() => Task.GetAwaiter();

    internal Motion? Running => motion?.Life == life ? motion : null;
}
