using System.Numerics;

namespace Tavolix.Board;

/// <summary>The bell that takes the sets which nobody has ordered, and calls out that they are ready.</summary>
public sealed class ServingBell : Component
{
    const float RingSeconds = 0.4f, Squash = 0.16f;

    public static ServingBell Build(Node counter)
    {
        var bell = counter.ShowAt("street/serving-bell", 4.55f, 0.34f);
        bell.SortingOrder = Street.OnCounter;
        return bell.Node.Add<ServingBell>();
    }

    public void Ring()
    {
        Tween.Punch(0, Squash, RingSeconds, swing => Node.LocalScale = new Vector3(1 + swing * 0.6f, 1 - swing, 1), owner: this);
        GamePlayEvent.OnServingBell?.Invoke();
    }
}
