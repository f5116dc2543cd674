using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>
/// Builds the kinds of grills. From back to front: grill, glow, waiting layers, skewers in the slots, lid, signs on the lid.
/// </summary>
static class GrillTemplates
{
    const float SlotDistance = 1, SlotHeight = 3.4f;
    const float LayerDepth = -0.1f, LightDepth = -0.05f, SkewerDepth = -1, LidDepth = -2, SignDepth = -2.1f, HandDepth = -7;
    const float SkewerHeight = -0.12f, WaitingHeight = 0.38f, WaitingScale = 0.88f, SignHeight = 0.3f;

    static readonly TextStyle CountStyle = new() { Size = 92, Outline = SKColor.Parse("#4A2114"), OutlineWidth = 0.2f };
    static readonly TextStyle ButtonStyle = new() { Size = 62, Outline = SKColor.Parse("#1F6B2A"), OutlineWidth = 0.2f };

    [Template(BoardTemplates.GrillNormal)]
    static Grill Normal() => Build<Grill>(GrillType.Normal, "board/grill-normal", isHot: true);

    [Template(BoardTemplates.GrillSpicy)]
    static Grill Spicy() => Build<Grill>(GrillType.Spicy, "board/grill-spicy", isHot: true);

    [Template(BoardTemplates.GrillNonDelivery)]
    static Grill NonDelivery() => Build<Grill>(GrillType.NonDelivery, "board/grill-storage", isHot: false);

    /// <summary>Its one place is that of the first slot; the other two are switched off.</summary>
    [Template(BoardTemplates.GrillSingle)]
    static Grill Single()
    {
        var grill = Build<Grill>(GrillType.Single, "board/grill-single", isHot: true, "board/lid-single");
        grill.Get<GrillFire>()!.SpriteRenderer.Node.LocalScale = new Vector3(0.55f, 1, 1);
        grill.GrillLayerContainer.LocalPosition += SlotDistance * Vector3.UnitX;
        for (int i = 0; i < grill.GrillSlots.Length; i++)
        {
            var slot = grill.GrillSlots[i];
            slot.Node.LocalPosition = slot.Node.LocalPosition with { X = 0 };
            if (i == 0) continue;
            slot.GrillState = GrillState.Deactivate;
            slot.Collider2D.IsEnabled = false;
        }
        return grill;
    }

    [Template(BoardTemplates.GrillSwitch)]
    static Grill Switch()
    {
        var grill = Build<Grill>(GrillType.Switchable, "board/grill-switch", isHot: true);
        var clock = grill.Node.Place("Clock", y: -1.38f, z: SignDepth);
        clock.LocalScale = new Vector3(0.56f);
        clock.Show("board/ring-timer-back");
        var ring = clock.Place("Ring").Add<RingSprite>();
        ring.Picture = World.Current.Assets.Picture("board/ring-timer");
        var time = clock.Add<GrillSwitchTime>();
        (time.MainGrill, time.MainRenderer) = (grill, ring);
        (time.ClosedColor, time.OpenColor) = (SKColor.Parse("#FF5A3C"), SKColor.Parse("#7BE04A"));
        return grill;
    }

    [Template(BoardTemplates.GrillLockStep)]
    static GrillLockStep LockStep()
    {
        var grill = Build<GrillLockStep>(GrillType.Normal, "board/grill-normal", isHot: true, lid: null);
        grill.GrillLidGroup = [.. grill.GrillSlots.Select(slot => Lid(grill.Node, "board/lid-slot", slot.Node.LocalPosition.X))];
        grill.GrillUnlockButton.Node.LocalScale = new Vector3(0.6f);
        return grill;
    }

    static T Build<T>(GrillType type, string picture, bool isHot, string? lid = "board/lid") where T : Grill, new()
    {
        var root = new Node(picture);
        root.Show(picture);
        if (isHot) root.Add<GrillFire>().SpriteRenderer = root.ShowAt("board/coal-glow", y: 0.18f, z: -0.01f);

        var grill = root.Add<T>();
        grill.GrillType = type;
        grill.GrillLayerContainer = root.Place("Layers", z: LayerDepth);
        grill.GrillSlots = [.. Enumerable.Range(-1, 3).Select(i => Slot(root, type, i * SlotDistance))];
        foreach (var slot in grill.GrillSlots) slot.GrillSlotNeighbor = [.. grill.GrillSlots.Where(other => other != slot)];

        var signs = root.Add<GrillGraphicController>();
        signs.GrillLid = Lid(root, lid, 0);
        signs.Waiting = grill.GrillLayerContainer.Add<Group>();
        var lidNode = signs.GrillLid.GrillLidTransform;
        var (key, order) = (Sign(lidNode, "board/lid-key"), Sign(lidNode, "board/lid-order"));
        signs.GrillLid.GrillLidRenderers = [.. signs.GrillLid.GrillLidRenderers, key, order];
        (signs.LockByKeyGroup, signs.LockByOrderGroup) = (key.Node, order.Node);
        signs.OrderPosition = signs.LockByOrderGroup.Place("Marker", z: -0.1f);
        signs.OrderPosition.LocalScale = new Vector3(0.75f);
        grill.GrillGraphicController = signs;
        grill.GrillLockByCount = Count(root);
        grill.GrillUnlockButton = Button(root);
        return grill;
    }

    static GrillSlot Slot(Node grill, GrillType type, float x)
    {
        var node = grill.Place("Slot", x, SkewerHeight, SkewerDepth);
        node.Layer = BoardLayers.Grill;
        var slot = node.Add<GrillSlot>();
        slot.GrillType = type;
        slot.SkewerPosition = node.Place("Stand");
        slot.Collider2D = node.Add<BoxCollider>();
        slot.Collider2D.Size = new Vector2(SlotDistance, SlotHeight);
        var light = node.Add<SlotLight>();
        (light.Slot, light.Light) = (slot, node.ShowAt("board/slot-light", y: -SkewerHeight, z: LightDepth - SkewerDepth));
        light.Light.Alpha = 0;
        return slot;
    }

    static GrillLid Lid(Node grill, string? picture, float x)
    {
        var node = grill.Place("Lid", x, z: LidDepth);
        return new GrillLid { GrillLidTransform = node, GrillLidRenderers = picture is null ? [] : [node.Show(picture)] };
    }

    static Sprite Sign(Node lid, string picture)
    {
        var sign = lid.ShowAt(picture, y: SignHeight, z: SignDepth - LidDepth);
        sign.Node.IsActive = false;
        return sign;
    }

    static GrillLockByCount Count(Node grill)
    {
        var node = grill.Place("Count", y: SignHeight, z: SignDepth);
        node.IsActive = false;
        var count = node.Add<GrillLockByCount>();
        var plate = node.Show("board/lid-count");
        count.SpriteFill = node.Place("Fill").Add<FilledSprite>();
        count.SpriteFill.Picture = World.Current.Assets.Picture("board/lid-count-fill");
        count.MainRenderers = [plate, count.SpriteFill];
        count.TextHandler = node.Write(CountStyle, 0, 0, 0, 140, 140);
        return count;
    }

    static GrillUnlockButton Button(Node grill)
    {
        var node = grill.Place("Unlock", y: SignHeight, z: SignDepth);
        node.IsActive = false;
        node.Layer = BoardLayers.Clickable;
        var button = node.Add<GrillUnlockButton>();
        button.MainRenderers = [node.Show("board/lid-ads")];
        button.BoxCollider2D = node.Add<BoxCollider>();
        button.BoxCollider2D.Size = new Vector2(2.5f, 2.2f);
        var text = node.Write(ButtonStyle, 0, -0.5f, 0, 200, 80);
        text.SetText("+3");
        button.TextHandler = text;
        button.UnlockHand = node.ShowAt("board/hand", 0.7f, -0.9f, HandDepth - SignDepth).Node;
        button.UnlockHand.IsActive = false;
        return button;
    }

    [Template(BoardTemplates.GrillLayer)]
    static GrillLayer Layer()
    {
        var root = new Node("Layer");
        var layer = root.Add<GrillLayer>();
        layer.SkewerPosition = [.. Enumerable.Range(-1, 3).Select(i => Waiting(root, i * SlotDistance))];
        layer.GrillLayerGraphicController = root.Add<GrillLayerGraphicController>();
        return layer;
    }

    static Node Waiting(Node layer, float x)
    {
        var node = layer.Place("Waiting", x, WaitingHeight);
        node.LocalScale = new Vector3(WaitingScale);
        return node;
    }
}
