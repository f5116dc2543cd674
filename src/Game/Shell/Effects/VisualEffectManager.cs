/*
 * Answers game events with pooled effects. The first run fills the pools and enters each config in
 * a dictionary by its type; after that, a handler turns its event into a type and a place, and
 * PlayVisualEffect looks up the template, spawns a copy and plays it. The "+1" effect has a
 * template and a method of its own, outside the dictionary. A completed level starts Cheer, which
 * runs on over several frames and is tied to the life of that level.
 */
using System.Numerics;

namespace Tavolix.Shell;

public enum VisualEffectType
{
    SmokeAfterDelivery = 0,
    SmokeAfterRefill = 1,
    SmokeRandomProc = 2,
    IceBreak = 3,
    DeliverySpicy = 4,
    BrickBreak = 5,
    GrillFlare = 6,
}

/// <param name="AnimationVisualEffect">The template of the effect.</param>
public readonly record struct AnimationVisualEffectConfig(VisualEffectType VisualEffectType, Template AnimationVisualEffect);

/// <summary>The frames of a <see cref="SpriteVisualEffect"/>, and how many are shown in a second.</summary>
public readonly record struct SpriteEffect(int FrameRate, Picture[] Sprites);

public readonly record struct SpriteVisualEffectConfig(VisualEffectType VisualEffectType, SpriteEffect[] SpriteEffect);

/// <summary>Plays the pooled effects of the board: smoke, shards and flames.</summary>
public sealed class VisualEffectManager : Singleton<VisualEffectManager>
{
    const int ReadyCopies = 5;
    /// <summary>
    /// Seconds before the first flare and between flares. With nine grills the last one flares
    /// after about 0.2 + 8 × 0.06 = 0.68 seconds.
    /// </summary>
    const float CheerDelay = 0.2f, CheerStep = 0.06f;
    /// <summary>
    /// Offsets added to the place of an event.
    /// </summary>
    static readonly Vector3 above = new(0, 0.5f, 0), beforeSpicyGrill = new(0, -1, -5), beforeSkewers = new(0, 0.2f, -5);

    public Template RodudiVoduVisualEffectTemplate { get; set; } = Template.Find("RodudiVoduVisualEffect");
    /// <summary>Of several for one type, the first counts.</summary>
    public AnimationVisualEffectConfig[] AnimationVisualEffectConfigs { get; set; } =
    [
        new(VisualEffectType.GrillFlare, Template.Find("GrillFlare")),
        new(VisualEffectType.SmokeAfterRefill, Template.Find("SmokeAfterRefill")),
        new(VisualEffectType.SmokeRandomProc, Template.Find("SmokeRandomProc")),
        new(VisualEffectType.IceBreak, Template.Find("IceBreak")),
        new(VisualEffectType.DeliverySpicy, Template.Find("DeliverySpicy")),
        new(VisualEffectType.BrickBreak, Template.Find("BrickBreak")),
    ];

    /// <summary>
    /// Filled once, in OnFirstRun; configs assigned later are not looked at.
    /// </summary>
    readonly Dictionary<VisualEffectType, AnimationVisualEffectConfig> visualEffectConfigDictionary = [];

    protected override void OnFirstRun()
    {
        SimplePool.PoolPreLoad(RodudiVoduVisualEffectTemplate, ReadyCopies, Node);
        foreach (var config in AnimationVisualEffectConfigs)
        {
            // Each config's template is preloaded, even one whose type is already taken; TryAdd
            // then keeps the earlier entry.
            SimplePool.PoolPreLoad(config.AnimationVisualEffect, ReadyCopies, Node);
            visualEffectConfigDictionary.TryAdd(config.VisualEffectType, config);
        }
        GamePlayEvent.OnRefillComplete += OnRefillComplete;
        GamePlayEvent.OnSpawnSmoke += OnSpawnSmoke;
        GamePlayEvent.OnGrillUnlock += OnGrillUnlock;
        GamePlayEvent.OnFrozenBreak += OnFrozenBreak;
        GamePlayEvent.OnBrickBreak += OnBrickBreak;
        GamePlayEvent.OnDelivery += OnDelivery;
        GameGlobalEvent.OnLevelComplete += OnLevelComplete;
    }

    protected override void OnDestroyed()
    {
        GamePlayEvent.OnRefillComplete -= OnRefillComplete;
        GamePlayEvent.OnSpawnSmoke -= OnSpawnSmoke;
        GamePlayEvent.OnGrillUnlock -= OnGrillUnlock;
        GamePlayEvent.OnFrozenBreak -= OnFrozenBreak;
        GamePlayEvent.OnBrickBreak -= OnBrickBreak;
        GamePlayEvent.OnDelivery -= OnDelivery;
        GameGlobalEvent.OnLevelComplete -= OnLevelComplete;
    }

    public bool TryGetVisualEffectConfig(VisualEffectType type, out AnimationVisualEffectConfig config) =>
        visualEffectConfigDictionary.TryGetValue(type, out config);

    public void PlayVisualEffect(VisualEffectType type, Vector3 position)
    {
        // A type without a config is passed over in silence, as SmokeAfterDelivery is with the
        // default list.
        if (TryGetVisualEffectConfig(type, out var config)) config.AnimationVisualEffect.Spawn<AnimationVisualEffect>(position).Play();
    }

    /// <summary>
    /// The path is centred on the given place: for a start at height 3, Play receives points at
    /// heights 2 and 4.
    /// </summary>
    public void PlayRodudiVoduVisualEffect(Vector3 startPosition) =>
        RodudiVoduVisualEffectTemplate.Spawn<RodudiVoduVisualEffect>(startPosition)
            .Play(startPosition - Vector3.UnitY, startPosition + Vector3.UnitY);

    void OnRefillComplete(Skewer skewer) => PlayVisualEffect(VisualEffectType.SmokeAfterRefill, skewer.Node.Position + above);
    void OnSpawnSmoke(Grill grill) => PlayVisualEffect(VisualEffectType.SmokeRandomProc, grill.Node.Position + above);
    void OnGrillUnlock(Grill grill) => PlayVisualEffect(VisualEffectType.GrillFlare, grill.Node.Position + beforeSkewers);
    /// <summary>
    /// The event cannot wait for the cheer, so the task is let go; Cheer itself checks that there
    /// is a level.
    /// </summary>
    void OnLevelComplete() => Cheer().Forget();
    void OnBrickBreak(Vector3 position) => PlayVisualEffect(VisualEffectType.BrickBreak, position);

    // Ice melts under closed lids too, where nobody sees it.
    void OnFrozenBreak(SkewerFrozenStack ice)
    {
        // Only a slot known to be closed hides the effect. Ice outside any slot gives null here,
        // which passes the test, so it still shatters visibly.
        if (ice.Node.GetInParents<GrillSlot>() is not { IsOpened: false }) PlayVisualEffect(VisualEffectType.IceBreak, ice.Node.Position);
    }

    void OnDelivery(DeliveryInfo delivery)
    {
        // A set that came from no kind of container was on a grill. The two effects are chosen
        // independently: a spicy set from a grill gets flare and flames, one from a box only the
        // flames.
        bool isFromGrill = !(delivery.IsUsingBox || delivery.IsUsingPack || delivery.IsUsingSpecialBox);
        // Takes the set's offset off again before adding the one that OnGrillUnlock uses, so both
        // flares are placed relative to the grill.
        if (isFromGrill) PlayVisualEffect(VisualEffectType.GrillFlare, delivery.StartPosition - Grill.ToSet + beforeSkewers);
        if (delivery.IsSpicy) PlayVisualEffect(VisualEffectType.DeliverySpicy, delivery.StartPosition + beforeSpicyGrill);
    }

    /// <summary>A won level's grills flare up in turn.</summary>
    async Task Cheer()
    {
        if (GamePlayManager.Instance.CurrentLevel is not { } level) return;
        // Waiting on the level's life keeps the cheer from outlasting the level.
        await Wait.Seconds(CheerDelay, level.Life);
        // Evaluated only when the loop below starts, so it is the grills active after the delay
        // that count.
        var grills = level.GrillArray.Where(grill => grill.Node.IsActive);
        // Lowest row first, and from left to right within a row: grills at (0, 1), (2, 0) and (-2,
        // 0) flare as (-2, 0), (2, 0), (0, 1). Sorting reads all grills before the first flare, so
        // one that changes during the waits does not disturb the order.
        foreach (var grill in grills.OrderBy(grill => grill.Node.Position.Y).ThenBy(grill => grill.Node.Position.X))
        {
            // Calls the handler and does not raise the event, so the flare comes without the
            // unlocking sound that BoardSounds ties to it.
            OnGrillUnlock(grill);
            await Wait.Seconds(CheerStep, level.Life);
        }
    }
}
