/*
 * Builds the board's effects in code. Each method marked as a template makes a new node, and the
 * name in its attribute is the one that Template.Find is given elsewhere. Effects of particles go
 * through Effect, which turns each style into one layer; the two with text are put together by
 * hand around a RodudiVoduVisualEffect. Pictures come from the current world's assets at the
 * moment of building, so a world must exist by then.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Shell;

/// <summary>How the effects of the board look.</summary>
static class EffectTemplates
{
    /// <summary>In front of all that lies on the board.</summary>
    const int Order = 70;

    /// <summary>
    /// Pairs of time and value, the time running from 0 to 1. They are shared: a change to Shrink
    /// shows in the sparks of GrillFlare and DeliverySpicy and in all shards. FadeIn also fades out
    /// again: it peaks at 0.75 after a fifth of the time and is back at 0 at the end.
    /// </summary>
    static readonly Curve
        PuffUp = Curve.Of((0, 0.45f), (0.4f, 1), (1, 1.3f)),
        Shrink = Curve.Of((0, 1), (0.6f, 0.9f), (1, 0.3f)),
        FadeIn = Curve.Of((0, 0), (0.2f, 0.75f), (1, 0));

    /// <summary>Three of a kind: the grill flares up and throws sparks.</summary>
    [Template("GrillFlare")]
    static AnimationVisualEffect GrillFlare() => Effect(0.8f, new ParticleStyle
    {
        Pictures = Pictures("glow"), Burst = 1, Life = (0.3f, 0.3f), Size = (1.5f, 1.5f), Colors = [new SKColor(0xff, 0xd2, 0x78)],
        SizeOverLife = Curve.Of((0, 0.5f), (0.4f, 1), (1, 1.15f)), AlphaOverLife = Curve.Of((0, 0), (0.25f, 0.85f), (1, 0)), Glows = true,
    }, new ParticleStyle
    {
        Pictures = Pictures("ring"), Burst = 1, Life = (0.4f, 0.4f), Size = (2.1f, 2.1f), Colors = [new SKColor(0xff, 0xf0, 0xc0)],
        SizeOverLife = Curve.Of((0, 0.2f), (0.5f, 0.85f), (1, 1)), AlphaOverLife = Curve.Of((0, 0.9f), (0.5f, 0.5f), (1, 0)),
    }, new ParticleStyle
    {
        Pictures = Pictures("sparkle", "spark"), Burst = 14, Area = new Vector2(240, 160), Life = (0.35f, 0.7f), Speed = (160, 460),
        Direction = (30, 150), Drag = 2, Pull = new Vector2(0, -500), Size = (0.35f, 0.8f), Turn = (0, 90), Spin = (-120, 120), SizeOverLife = Shrink,
        Colors = [SKColors.White, new SKColor(0xff, 0xe0, 0x7a)],
    });

    /// <summary>A puff of smoke where a new skewer comes down on the grill.</summary>
    [Template("SmokeAfterRefill")]
    static AnimationVisualEffect SmokeAfterRefill() => Effect(0.8f, new ParticleStyle
    {
        Pictures = Pictures("smoke-1", "smoke-2", "smoke-3"), Burst = 5, Area = new Vector2(70, 40),
        Life = (0.45f, 0.75f), Speed = (40, 130), Direction = (50, 130), Drag = 2,
        Size = (0.3f, 0.55f), Turn = (0, 360), Spin = (-60, 60), SizeOverLife = PuffUp, AlphaOverLife = FadeIn,
    });

    /// <summary>
    /// Smoke that rises for a while instead of in one burst: a rate of 5 for 1 second. A puff born
    /// at the very end may live 1.3 seconds more, so the last is gone by 2.3, within the duration
    /// of 2.4. Lengthen one of these and the duration has to follow.
    /// </summary>
    [Template("SmokeRandomProc")]
    static AnimationVisualEffect SmokeRandomProc() => Effect(2.4f, new ParticleStyle
    {
        Pictures = Pictures("smoke-1", "smoke-2", "smoke-3"), Rate = 5, Seconds = 1, Area = new Vector2(220, 60),
        Life = (0.9f, 1.3f), Speed = (60, 120), Direction = (75, 105), Drag = 0.6f,
        Size = (0.35f, 0.6f), Turn = (0, 360), Spin = (-40, 40), SizeOverLife = PuffUp, AlphaOverLife = Curve.Of((0, 0), (0.3f, 0.4f), (1, 0)),
    });

    /// <summary>
    /// The longest-lived shard lasts 0.85 seconds and the sparkles 0.6 at most, so the duration of
    /// 0.9 covers both layers.
    /// </summary>
    [Template("IceBreak")]
    static AnimationVisualEffect IceBreak() => Effect(0.9f, Shards("ice-shard-1", "ice-shard-2", "ice-shard-3"), new ParticleStyle
    {
        Pictures = Pictures("sparkle"), Burst = 6, Area = new Vector2(90, 220), Life = (0.3f, 0.6f), Speed = (20, 90),
        Size = (0.3f, 0.6f), SizeOverLife = Curve.Of((0, 0.2f), (0.3f, 1), (1, 0)), Colors = [new SKColor(0xd8, 0xf4, 0xff)],
    });

    /// <summary>
    /// Pale dust with stone shards. The shards set the duration here as well: 0.85 seconds at most
    /// against 0.9, while the dust has gone by 0.7.
    /// </summary>
    [Template("BrickBreak")]
    static AnimationVisualEffect BrickBreak() => Effect(0.9f, new ParticleStyle
    {
        Pictures = Pictures("smoke-1", "smoke-2"), Burst = 5, Area = new Vector2(80, 160), Life = (0.4f, 0.7f), Speed = (30, 110),
        Size = (0.4f, 0.7f), Turn = (0, 360), SizeOverLife = PuffUp, AlphaOverLife = FadeIn, Colors = [new SKColor(0xd9, 0xcf, 0xc8)],
    }, Shards("stone-shard-1", "stone-shard-2", "stone-shard-3"));

    /// <summary>
    /// Flames at a rate of 34 for 0.35 seconds make about 12 in all. The last of them is gone by
    /// 0.35 + 0.55 = 0.9 seconds, and the sparks, which start in one burst, by 0.9 too, so a
    /// duration of 1 is enough.
    /// </summary>
    [Template("DeliverySpicy")]
    static AnimationVisualEffect DeliverySpicy() => Effect(1, new ParticleStyle
    {
        Pictures = Pictures("flame-1", "flame-2", "flame-3", "flame-4"), Rate = 34, Seconds = 0.35f, Area = new Vector2(260, 60),
        Life = (0.3f, 0.55f), Speed = (180, 380), Direction = (80, 100), Drag = 1.5f,
        Size = (0.6f, 1.1f), Turn = (-12, 12), SizeOverLife = Curve.Of((0, 0.5f), (0.3f, 1), (1, 0.2f)),
    }, new ParticleStyle
    {
        Pictures = Pictures("spark"), Burst = 14, Area = new Vector2(240, 40), Life = (0.4f, 0.9f), Speed = (200, 520),
        Direction = (50, 130), Drag = 1.5f, Pull = new Vector2(0, -300), Size = (0.3f, 0.7f), SizeOverLife = Shrink,
        Colors = [new SKColor(0xff, 0xc0, 0x60), new SKColor(0xff, 0x8a, 0x3c)], Glows = true,
    });

    /// <summary>
    /// An icon with "+1" beside it. The icon sits on the effect's own node and the text on a child,
    /// so moving or scaling the effect's node carries both.
    /// </summary>
    [Template("RodudiVoduVisualEffect")]
    static RodudiVoduVisualEffect RodudiVodu()
    {
        var effect = new Node("RodudiVodu").Add<RodudiVoduVisualEffect>();
        var icon = effect.Add<Sprite>();
        icon.Picture = World.Current.Assets.Picture("icons/event-rodudi-vodu");
        icon.SortingOrder = Order;
        effect.MainGraphicRenderer = [icon];
        // Text is laid out in large units and scaled down: at 0.01, the box of 160 by 80 measures
        // 1.6 by 0.8 on the board.
        var text = new Node("Text", effect.Node) { LocalPosition = new Vector3(0.8f, 0, 0), LocalScale = new Vector3(0.01f) };
        text.Rect.Size = new Vector2(160, 80);
        effect.TextRenderer = text.Add<Label>();
        effect.TextRenderer.Text = "+1";
        effect.TextRenderer.SortingOrder = Order;
        effect.TextRenderer.Style = new TextStyle { Size = 60, Outline = new SKColor(0x4a, 0x1f, 0x12) };
        effect.AlphaCurve = Curve.Of((0, 0), (0.3f, 1), (1, 1));
        // Overshoots to 1.15 at a fifth of the time, settles at 1 by 0.35 and stays there.
        effect.ScaleCurve = Curve.Of((0, 0), (0.2f, 1.15f), (0.35f, 1), (1, 1));
        return effect;
    }

    /// <summary>Says how many sets have followed each other, at the place of the last one.</summary>
    [Template("ComboCall")]
    static RodudiVoduVisualEffect ComboCall()
    {
        // Unlike RodudiVodu, this sets neither a picture nor a text; the count has to come from
        // whoever spawns it.
        var effect = new Node("ComboCall").Add<RodudiVoduVisualEffect>();
        var text = new Node("Text", effect.Node) { LocalScale = new Vector3(0.01f) };
        text.Rect.Size = new Vector2(300, 160);
        effect.TextRenderer = text.Add<Label>();
        // One above the other effects, so that flares and sparks at the same place do not cover
        // the call.
        effect.TextRenderer.SortingOrder = Order + 1;
        effect.TextRenderer.Style = new TextStyle { Size = 116, Color = new SKColor(0xff, 0xdf, 0x5e), Outline = new SKColor(0x4a, 0x1f, 0x12) };
        // The text is gone before the next skewers have landed.
        effect.AlphaCurve = Curve.Of((0, 0), (0.35f, 0), (0.5f, 1), (1, 1));
        // The swelling is over at 0.26, before the alpha curve leaves 0 at 0.35, so the two do not
        // overlap.
        effect.ScaleCurve = Curve.Of((0, 0), (0.14f, 1.25f), (0.26f, 1), (1, 1));
        return effect;
    }

    /// <summary>
    /// Pieces flung out and pulled down again, the same for ice and stone but for the pictures.
    /// Against a pull of 1300, a shard leaving straight upwards at 460 turns after about 0.35
    /// seconds, which is less than the shortest life of 0.45, so it is seen to fall.
    /// </summary>
    static ParticleStyle Shards(params string[] pictures) => new()
    {
        Pictures = Pictures(pictures), Burst = 11, Area = new Vector2(80, 200), Life = (0.45f, 0.85f), Speed = (160, 460),
        Direction = (20, 160), Pull = new Vector2(0, -1300), Size = (0.3f, 0.75f), Turn = (0, 360), Spin = (-420, 420), SizeOverLife = Shrink,
    };

    /// <summary>
    /// Puts one Particles component per style on a single node. The duration is in seconds and is
    /// not worked out from the styles: the caller has to choose one that outlasts the longest
    /// layer.
    /// </summary>
    static AnimationVisualEffect Effect(float duration, params ParticleStyle[] layers)
    {
        var effect = new Node("Effect").Add<AnimationVisualEffect>();
        effect.Duration = duration;
        // The spread runs the lazy Select here, once, so each style gets exactly one component, in
        // the order given.
        effect.Animator = [.. layers.Select(style =>
        {
            var particles = effect.Add<Particles>();
            particles.Style = style;
            particles.SortingOrder = Order;
            return particles;
        })];
        return effect;
    }

    /// <summary>
    /// Names are relative to the effects folder: "spark" becomes "effects/spark".
    /// </summary>
    static Picture[] Pictures(params string[] names) => [.. names.Select(name => World.Current.Assets.Picture($"effects/{name}"))];
}
