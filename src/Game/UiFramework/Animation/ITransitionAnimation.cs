namespace Tavolix.UiFramework;

/// <summary>
/// A window's enter or exit animation. It needs nothing from earlier plays, so one object serves any number of windows at once. The
/// window stands in its place, fully opaque, when the play begins, and is put back there when it has entered.
/// </summary>
public interface ITransitionAnimation
{
    /// <summary>How many seconds a play takes.</summary>
    float TotalDuration { get; }

    /// <param name="target">What moves.</param>
    /// <param name="partner">The other window of the change, if there is one.</param>
    /// <param name="progress">May be told how far it is, from 0 to 1.</param>
    Task PlayAsync(Node target, Node? partner, Action<float> progress);
}
