using System.Numerics;

namespace Tavolix.UiLevel;

/// <summary>A torch that melts the ice off a skewer, or breaks a stone, where the player points.</summary>
public sealed class UseWandBooster : PickBooster
{
    const float FlightSeconds = 0.5f;

    readonly List<Node> highLightList = [];
    TweenHandle flight;

    public Puppet TorchSkeletonGraphic = null!;
    public Node BoosterTrs = null!;
    /// <summary>Where the torch waits, and where it comes from and goes to.</summary>
    public Node BoosterRoot = null!, BoosterHide = null!;
    /// <summary>Tells the player to choose.</summary>
    public Group EffectCG = null!;
    public Curve customCurve = Curve.Linear;
    public Template highLightPrefab = null!;
    /// <summary>Holds the marks of what can be broken.</summary>
    public Node highLightParent = null!;

    protected override BoosterType Type => BoosterType.Wand;

    public override Task ShowBooster()
    {
        BeginBooster();
        BoosterTrs.IsActive = true;
        BoosterTrs.Position = BoosterHide.Position;
        TorchSkeletonGraphic.Play("idle", loop: true);
        Show(EffectCG, 0, 1, 0.5f);
        Fly(BoosterRoot.Position, customCurve);
        MarkBreakable();
        WaitForPick();
        return Task.CompletedTask;
    }

    void MarkBreakable()
    {
        foreach (var mark in highLightList) mark.IsActive = false;
        GamePlayEvent.ForceDeselectSkewer?.Invoke();
        int freezeCount = BoosterManager.Instance.GetSkewerCanBreakInGrill(out var freezeSkewers);
        for (int i = 0; i < freezeCount; i++)
        {
            if (i == highLightList.Count) highLightList.Add(highLightPrefab.Create(highLightParent));
            var mark = highLightList[i];
            mark.IsActive = true;
            mark.Position = PlaceOf(freezeSkewers[i]);
            // As large as the board's own pictures, however near the camera is.
            mark.Scale = new Vector3(1 / Sprite.UnitsPerWorldUnit);
        }
    }

    protected override bool Accepts(Skewer skewer) => skewer.IsFrozen || skewer.IsStoneSkewer;

    protected override Task GoTo(Skewer skewer)
    {
        Show(EffectCG, 1, 0, 0.5f);
        foreach (var mark in highLightList) mark.IsActive = false;
        flight.Cancel();
        flight = new Sequence()
            .Then(() => MoveTo(PlaceOf(skewer)))
            .Wait(0.5f)
            .Call(Burn)
            .Wait(0.5f)
            .Run(owner: this);
        return flight.Task;
    }

    void Burn()
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxGasTorch, 0);
        TorchSkeletonGraphic.Play("animation");
    }

    protected override async Task UseOn(Skewer skewer)
    {
        BoosterManager.Instance.BreakSkewer(skewer);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxIceBreak, 0);
        await Wait.Ms(500, Life);
        await Fly(BoosterHide.Position);
        OnUseBooster();
    }

    protected override void End()
    {
        flight.Cancel();
        BoosterTrs.IsActive = false;
        EndBooster();
    }

    static Vector3 PlaceOf(Skewer skewer) => skewer.SkewerMovementController.Transform.Position;

    /// <summary>From wherever it is: the player may point before it has arrived.</summary>
    TweenHandle Fly(Vector3 to, Easing ease = default)
    {
        flight.Cancel();
        return flight = MoveTo(to, ease);
    }

    TweenHandle MoveTo(Vector3 to, Easing ease = default) =>
        Tween.Run(BoosterTrs.Position, to, FlightSeconds, place => BoosterTrs.Position = place, ease, this);

    // Whole numbers: it is there or it is not.
    void Show(Group group, int from, int to, float seconds) => Tween.Run(from, to, seconds, alpha => group.Alpha = alpha, owner: this);
}
