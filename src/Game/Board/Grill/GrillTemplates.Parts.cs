/*
 * Makes the slots, lids, signs, clock and button that the builders of this class put together into
 * a grill. Each helper places a node under the one it is given, adds what belongs on it and sets
 * the references. Signs, count and button start inactive, and the light of a slot starts at alpha
 * 0. Depths are measured from the grill, so a child of a slot, lid or button gets the difference
 * to its parent's depth.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

// What all grills are made of. From back to front: trays, grill, glow, light of free slots, skewers, lid, signs on it.
static partial class GrillTemplates
{
    const float SlotDistance = 1, SlotHeight = 3.1f, Rim = 0.25f, SignHeight = 0.14f;
    const float LayerDepth = 0.1f, LightDepth = -0.05f, SkewerDepth = -1, LidDepth = -2, SignDepth = -2.1f, HandDepth = -7;
    const float TrayHeight = -2.15f, WaitingDistance = 0.94f, WaitingScale = 0.45f, WaitingAngle = -32;

    static readonly TextStyle countStyle = new() { Size = 92, Outline = SKColor.Parse("#4A2114"), OutlineWidth = 0.2f };
    static readonly TextStyle clockStyle = new() { Size = 84, Color = SKColor.Parse("#4A1F12") };
    static readonly TextStyle buttonStyle = new() { Size = 62, Outline = SKColor.Parse("#1F6B2A"), OutlineWidth = 0.2f };

    /// <param name="side">-1 and 1 are the outer slots: what touches the rim beside them is meant for them too.</param>
    static GrillSlot Slot(Node grill, GrillType type, int side)
    {
        var node = grill.Place("Slot", side * SlotDistance, z: SkewerDepth);
        node.Layer = BoardLayers.Grill;
        var slot = node.Add<GrillSlot>();
        slot.GrillType = type;
        slot.SkewerPosition = node.Stand();
        // GrillSlot registers itself under this collider in OnCreated, so it must be set by then.
        slot.Collider2D = node.Add<BoxCollider>();
        // The rim is added on the outer side only: at side 1 the box is 1.25 wide and shifted by
        // 0.125, so it spans -0.5 to 0.75 around the slot and does not reach into the middle one.
        slot.Collider2D.Size = new Vector2(SlotDistance + Rim * Math.Abs(side), SlotHeight);
        slot.Collider2D.Offset = new Vector2(Rim / 2 * side, 0);
        var light = node.Add<SlotLight>();
        light.Slot = slot;
        // 0.95 behind the slot, which is itself at -1, comes to -0.05 on the grill.
        light.Light = node.ShowAt("board/slot-free", y: 0.08f, z: LightDepth - SkewerDepth);
        light.Light.Alpha = 0;
        return slot;
    }

    static GrillLid Lid(Node grill, string? picture, float x)
    {
        var node = grill.Place("Lid", x, z: LidDepth);
        // Without a picture the lid is a bare node that can still carry and move signs.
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
        // A child of the grill, not of the lid, so it stays in place when the lid rises.
        var node = grill.Place("Count", y: SignHeight, z: SignDepth);
        node.IsActive = false;
        var count = node.Add<GrillLockByCount>();
        var plate = node.Show("board/lid-count");
        count.SpriteFill = node.Place("Fill").Add<FilledSprite>();
        count.SpriteFill.Picture = World.Current.Assets.Picture("board/lid-count-fill");
        count.MainRenderers = [plate, count.SpriteFill];
        count.TextHandler = node.Write(countStyle, 0, 0, 0, 140, 140);
        return count;
    }

    static void AddClock(Grill grill)
    {
        // X and Y are left out because GrillSwitchTime.OnFrame sets them from the lid's progress;
        // it keeps this Z.
        var clock = grill.Node.Place("Clock", z: SignDepth);
        clock.Show("board/lid-clock");
        var time = clock.Add<GrillSwitchTime>();
        time.MainGrill = grill;
        time.MainRenderer = clock.Place("Ring").Add<RingSprite>();
        time.MainRenderer.Picture = World.Current.Assets.Picture("board/ring-timer");
        time.Seconds = clock.Write(clockStyle, 0, 0, 0, 120, 120);
        time.ClosedColor = SKColor.Parse("#FFB52E");
        time.OpenColor = SKColor.Parse("#7BE04A");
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
        var text = node.Write(buttonStyle, 0, -0.5f, 0, 200, 80);
        text.SetText("+3");
        button.TextHandler = text;
        button.UnlockHand = node.ShowAt("board/hand", 0.7f, -0.9f, HandDepth - SignDepth).Node;
        // The hand must start inactive, as no tween moves it yet: SetUnlockHandActive returns
        // early when the state is already the wanted one.
        button.UnlockHand.IsActive = false;
        return button;
    }
}
