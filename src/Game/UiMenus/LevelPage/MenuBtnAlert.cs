using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>A feature's icon that flies to its button after a won level, and bursts there.</summary>
public sealed class MenuBtnAlert : Component
{
    const float Flight = 0.5f;

    public required Image ItemImage { get; init; }
    public required Group ItemCG { get; init; }
    public required Group EffectCG { get; init; }

    /// <param name="callback">Runs when nothing is left to see.</param>
    public void Setup(Picture? sprite, Node? target, float delay, Action callback)
    {
        var item = ItemCG.Node;
        var effect = EffectCG.Node;
        ItemImage.Picture = sprite;
        item.LocalPosition = Vector3.Zero;
        effect.LocalScale = Vector3.Zero;
        ItemCG.Alpha = 0;
        EffectCG.Alpha = 0;
        if (target is null) return;

        // In the page's own coordinates, so that the flight moves with the page in a swipe. Different eases on the two axes bend its way.
        var goal = Node.ToLocal(target.Position);
        effect.LocalPosition = goal;
        Run(0, 1, 0.1f, delay, alpha => ItemCG.Alpha = alpha);
        Run(0, goal.X, Flight, delay, x => item.LocalPosition = item.LocalPosition with { X = x }, Ease.InExpo);
        Run(0, goal.Y, Flight, delay, y => item.LocalPosition = item.LocalPosition with { Y = y }, Ease.OutExpo);
        Run(1, 0, 0.25f, delay + Flight, alpha => ItemCG.Alpha = alpha);
        Run(0, 1, 0.025f, delay + Flight, alpha => EffectCG.Alpha = alpha);
        Run(0, 1, 0.15f, delay + Flight, scale => effect.LocalScale = new(scale), Ease.OutBack);
        Run(1, 0, 0.5f, delay + Flight + 0.025f, alpha => EffectCG.Alpha = alpha, onDone: callback);
    }

    void Run(float from, float to, float seconds, float delay, Action<float> update, Easing ease = default, Action? onDone = null) =>
        Tween.Run(from, to, seconds, update, ease, this, delay: delay, onDone: onDone);

    [Template(nameof(MenuBtnAlert))]
    static MenuBtnAlert Build()
    {
        var node = new Node(nameof(MenuBtnAlert));
        node.Rect.Size = default;
        var burst = Kit.Icon(node, "effects/ring", 230);
        Kit.Icon(burst, "effects/sparkle", 170);
        var item = Kit.Icon(node, "star", 130);
        return node.Add(new MenuBtnAlert { ItemImage = item, ItemCG = item.Add<Group>(), EffectCG = burst.Add<Group>() });
    }
}
