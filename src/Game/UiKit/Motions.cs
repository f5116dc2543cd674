namespace Tavolix.UiKit;

/// <summary>Small motions of one piece. Each ends with its node.</summary>
public static class Motions
{
    public static TweenHandle ScaleTo(this Node node, float scale, float seconds, Ease ease) =>
        Tween.Run(node.LocalScale.X, scale, seconds, at => node.LocalScale = new(at), ease, node);

    /// <summary>Shows a piece by growing it, with a small overshoot.</summary>
    public static TweenHandle PopIn(this Node node, float seconds, float from = 0)
    {
        node.IsActive = true;
        node.LocalScale = new(from);
        return node.ScaleTo(1, seconds, Ease.OutBack);
    }

    public static void Punch(this Node node, float strength) => Tween.Punch(1, strength, 0.3f, at => node.LocalScale = new(at), owner: node);
}
