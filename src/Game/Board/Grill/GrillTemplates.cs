/*
 * Builds whole grills and the layers beneath them, one method for each template name. Build makes
 * what the grills share: picture, glow if hot, three slots, a lid with its signs, count and
 * button. Some builders then change the result, so their steps rely on the order and values that
 * Build has set. Slots, waiting places and small lids share one index from left to right, by which
 * GrillLayer.Refill and GrillLockStep pair them.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>Builds the kinds of grills, and the layers that wait beneath them.</summary>
static partial class GrillTemplates
{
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
        // Only a hot grill gets a GrillFire, so this relies on isHot being true above.
        grill.Get<GrillFire>()!.SpriteRenderer.Node.LocalScale = new Vector3(0.4f, 1, 1);
        // The first waiting place lies at X -0.97 in its layer; moved by 0.94 it comes to -0.03,
        // below the one slot in the middle.
        grill.GrillLayerContainer.LocalPosition += WaitingDistance * Vector3.UnitX;
        var signs = grill.GrillGraphicController;
        // Multiplies because Build has scaled the order sign already: its 0.86 becomes about 0.57.
        foreach (var sign in new[] { signs.LockByKeyGroup, signs.LockByOrderGroup, grill.GrillLockByCount.Node, grill.GrillUnlockButton.Node })
            sign.LocalScale *= 0.66f;
        for (int i = 0; i < grill.GrillSlots.Length; i++)
        {
            var slot = grill.GrillSlots[i];
            slot.Node.LocalPosition = slot.Node.LocalPosition with { X = 0 };
            if (i == 0) continue;
            // SetGrillState refuses to change a slot in this state, so GrillLayer.Refill, which
            // opens slots that get no skewer, leaves these off.
            slot.GrillState = GrillState.Deactivate;
            slot.Collider2D.IsEnabled = false;
        }
        // Slot 0 was built as a left slot, 1.25 wide and off centre; here it gets the rim on both
        // sides, 1.5 in all.
        grill.GrillSlots[0].Collider2D.Size = new Vector2(SlotDistance + 2 * Rim, SlotHeight);
        grill.GrillSlots[0].Collider2D.Offset = Vector2.Zero;
        return grill;
    }

    [Template(BoardTemplates.GrillSwitch)]
    static Grill Switch()
    {
        var grill = Build<Grill>(GrillType.Switchable, "board/grill-switch", isHot: true);
        AddClock(grill);
        return grill;
    }

    [Template(BoardTemplates.GrillLockStep)]
    static GrillLockStep LockStep()
    {
        // Even without a picture the large lid still carries the key and order signs.
        var grill = Build<GrillLockStep>(GrillType.Normal, "board/grill-normal", isHot: true, lid: null);
        grill.GrillLidGroup = [.. grill.GrillSlots.Select(slot => Lid(grill.Node, "board/lid-slot", slot.Node.LocalPosition.X))];
        grill.GrillUnlockButton.Node.LocalScale = new Vector3(0.55f);
        return grill;
    }

    static T Build<T>(GrillType type, string picture, bool isHot, string? lid = "board/lid") where T : Grill, new()
    {
        var root = new Node(picture);
        root.Show(picture);
        if (isHot) root.Add<GrillFire>().SpriteRenderer = root.ShowAt("board/coal-glow", y: 0.06f, z: -0.01f);

        var grill = root.Add<T>();
        grill.GrillType = type;
        grill.GrillLayerContainer = root.Place("Layers", y: TrayHeight, z: LayerDepth);
        grill.GrillSlots = [.. Enumerable.Range(-1, 3).Select(i => Slot(root, type, i))];
        // Needs a pass of its own, since the neighbours can be listed only when all three slots
        // exist.
        foreach (var slot in grill.GrillSlots) slot.GrillSlotNeighbor = [.. grill.GrillSlots.Where(other => other != slot)];

        var signs = root.Add<GrillGraphicController>();
        signs.GrillLid = Lid(root, lid, 0);
        var lidNode = signs.GrillLid.GrillLidTransform;
        var key = Sign(lidNode, "board/lid-key");
        var order = Sign(lidNode, "board/lid-order");
        // Once among the lid's renderers, the signs fade with it in OnGrillLidUpdate.
        signs.GrillLid.GrillLidRenderers = [.. signs.GrillLid.GrillLidRenderers, key, order];
        signs.LockByKeyGroup = key.Node;
        signs.LockByOrderGroup = order.Node;
        signs.OrderPosition = signs.LockByOrderGroup.Place("Marker", y: -0.14f, z: -0.1f);
        signs.OrderPosition.LocalScale = new Vector3(0.68f);
        order.Node.LocalScale = new Vector3(0.86f);
        grill.GrillGraphicController = signs;
        grill.GrillLockByCount = Count(root);
        grill.GrillUnlockButton = Button(root);
        grill.ShowAdsRewardFunction = new InGameShowAdsRewardFunction();
        root.Add<GrillDataCollector>();
        return grill;
    }

    [Template(BoardTemplates.GrillLayer)]
    static GrillLayer Layer()
    {
        var root = new Node("Layer");
        var layer = root.Add<GrillLayer>();
        // GrillLayer lays skewer i on place i, so the places must be set before WithGrillLayerData
        // puts its skewers down.
        layer.SkewerPosition = [.. Enumerable.Range(-1, 3).Select(i => Waiting(root, i * WaitingDistance))];
        layer.GrillLayerGraphicController = root.Add<GrillLayerGraphicController>();
        layer.GrillLayerGraphicController.MainSpriteRenderers = [root.ShowAt("board/tray")];
        return layer;
    }

    static Node Waiting(Node layer, float x)
    {
        var node = layer.Place("Waiting", x - 0.03f, -0.05f, -0.01f);
        node.LocalScale = new Vector3(WaitingScale);
        node.Angle = WaitingAngle;
        return node;
    }
}
