using System.Numerics;

namespace Tavolix.Board;

// The first sight of a new board: its grills land on the table, one after the other.
public sealed partial class Level
{
    const float ArrivalSeconds = 0.32f, ArrivalDelay = 0.03f, ArrivalScale = 0.6f;

    readonly List<TweenHandle> arrivals = [];

    /// <summary>To be called when the board comes into sight.</summary>
    public void Arrive()
    {
        var order = GrillArray.Select(grill => grill.Node).OrderByDescending(node => node.Position.Y).ThenBy(node => node.Position.X);
        foreach (var (i, grill) in order.Index())
        {
            grill.LocalScale = new Vector3(ArrivalScale);
            arrivals.Add(Tween.Run(ArrivalScale, 1f, ArrivalSeconds, scale => grill.LocalScale = new Vector3(scale),
                Ease.OutBack, grill, delay: i * ArrivalDelay));
        }
        GamePlayEvent.OnSelectSkewer += FinishArrival;
    }

    // A skewer that is picked up before the arrival is over would keep the wrong size.
    void FinishArrival(Skewer skewer)
    {
        GamePlayEvent.OnSelectSkewer -= FinishArrival;
        foreach (var arrival in arrivals) arrival.Complete();
    }
}
