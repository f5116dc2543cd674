/*
 * Builds the node tree of one skewer and wires its components to each other. Main, Body and Hint
 * are nested, so a parent's motion carries the food, steam, wrap, ice and lock below it, while
 * different components can each move a node of their own. Build makes the food and its outline
 * first, because Pack needs both to hide them. The root's Skewer component receives the finished
 * parts and is returned.
 */
using SkiaSharp;

namespace Tavolix.Board;

static class SkewerTemplate
{
    /// <summary>
    /// Each pair is a time and a value. The curves that end at 1 arrive at their target, and a
    /// value such as 1.2 overshoots it by a fifth on the way. Hop and Wiggle end at 0, so what they
    /// drive comes back to where it began.
    /// </summary>
    static readonly Curve
        // Off the tray, a little past the slot and down onto it.
        HopMove = Curve.Of((0, 0), (0.6f, 1.2f), (1, 1)),
        HopScale = Curve.Of((0, 0), (0.6f, 1.35f), (1, 1)),
        HopTurn = Curve.Of((0, 0), (0.6f, 1.15f), (1, 1)),
        Swift = Curve.Of((0, 0), (0.7f, 1.06f), (1, 1)),
        Soft = Curve.EaseInOut,
        Hop = Curve.Of((0, 0), (0.45f, 1.9f), (1, 0)),
        // There and back twice, then a rest, so that it beckons instead of trembling.
        Wiggle = Curve.Of((0, 0), (0.09f, 0.12f), (0.18f, 0), (0.27f, -0.12f), (0.36f, 0),
            (0.45f, 0.08f), (0.54f, 0), (0.62f, -0.04f), (0.7f, 0), (1, 0));

    [Template(BoardTemplates.Skewer)]
    static Skewer Build()
    {
        var root = new Node("Skewer");
        var main = root.Place("Main");
        var body = main.Place("Body");
        var hint = body.Place("Hint");

        var outline = hint.Place("Outline");
        // The food's silhouette, the shadow and the wrap's silhouette all hang below this node, so
        // none of them shows until it is switched on.
        outline.IsActive = false;
        var silhouette = Silhouette(outline);
        outline.ShowAt("board/slot-shadow", 0.2f, -0.3f, 0.01f);
        var steam = hint.ShowAt("skewers/cook");
        steam.Node.IsActive = false;
        var drift = steam.Add<GrillFire>();
        drift.SpriteRenderer = steam;
        drift.AlphaRange = new FloatRange(0.55f, 1);
        drift.DurationRange = new FloatRange(0.5f, 1.5f);
        var food = hint.Place("Food").Add<Sprite>();

        var movement = root.Add<SkewerMovementController>();
        movement.RefillMoveCurve = HopMove;
        movement.RefillScaleCurve = HopScale;
        movement.RefillRotateCurve = HopTurn;
        movement.DeliveryMoveCurve = Swift;
        movement.DeliveryScaleCurve = Soft;
        movement.DeliveryRotateCurve = Soft;
        movement.JumpCurve = Hop;
        movement.BoxMoveCurve = Soft;
        movement.BoxScaleCurve = Soft;
        movement.BoxRotateCurve = Soft;

        var graphic = root.Add<SkewGraphicController>();
        graphic.MainGraphic = main;
        graphic.SuggestionGraphic = hint;
        graphic.OutlineGraphic = outline;
        graphic.EffectGraphic = steam.Node;
        graphic.DefaultSpriteRenderer = food;
        graphic.OutLineSpriteRenderer = [silhouette];
        graphic.SuggestionCurve = Wiggle;
        var sway = root.Add<SkewerSway>();
        // SkewerSway overwrites the angle and scale of this node on each frame it is awake. The
        // suggestion gets Hint, one level deeper, so its wiggle adds to the lean.
        sway.Graphic = body;

        var skewer = root.Add<Skewer>();
        skewer.SkewerMovementController = movement;
        skewer.SkewGraphicController = graphic;
        skewer.SkewerSway = sway;
        // The food and its silhouette are what the wrap switches off while it covers the skewer.
        skewer.SkewerPack = Pack(hint, outline, [food.Node, silhouette.Node]);
        skewer.SkewerFrozenStack = Ice(hint);
        var chain = hint.ShowAt("skewers/lock");
        skewer.SkewerLock = chain.Add<SkewerLock>().SetActive(false);
        return skewer;
    }

    /// <summary>
    /// Leaves the picture unset: Pack assigns the wrap's own, while the food's silhouette is handed
    /// to the graphic controller without one.
    /// </summary>
    static OutlineSprite Silhouette(Node outline)
    {
        var silhouette = outline.Place("Silhouette").Add<OutlineSprite>();
        silhouette.Color = SKColor.Parse("#FFF3C4");
        return silhouette;
    }

    static SkewerPack Pack(Node parent, Node outline, Node[] food)
    {
        var sprite = parent.ShowAt("skewers/wrap");
        var pack = sprite.Add<SkewerPack>();
        var silhouette = Silhouette(outline);
        silhouette.Picture = sprite.Picture;
        // Off until SkewerPack covers the skewer, when it takes over from the food's silhouette
        // under the same outline node.
        silhouette.Node.IsActive = false;
        pack.MainRenderers = [sprite];
        pack.Contents = food;
        pack.Outline = silhouette.Node;
        return pack.SetActive(false);
    }

    static SkewerFrozenStack Ice(Node parent)
    {
        var node = parent.Place("Ice");
        var ice = node.Add<SkewerFrozenStack>();
        // The array's order is the only link between a position and its picture, so keep it from
        // ice-1 to ice-3.
        ice.FrozenEffectRenderer = [node.ShowAt("skewers/ice-1"), node.ShowAt("skewers/ice-2"), node.ShowAt("skewers/ice-3")];
        return ice.SetActive(false);
    }
}
