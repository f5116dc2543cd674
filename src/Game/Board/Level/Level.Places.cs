using System.Numerics;

namespace Tavolix.Board;

// Where the pieces stand, and the room that they take together.
public sealed partial class Level
{
    IEnumerable<int> ShownGrills => Enumerable.Range(0, GrillArray.Length).Where(i => !IsHidden(i));

    bool IsHidden(int grill) => LevelData.GrillDataArray[grill].GrillStartState == GrillState.None;

    /// <summary>Lays the board out for a zone of that size. The grills keep the order in which one reads them.</summary>
    public void Arrange(Vector2 zone)
    {
        Vector3[] written = [.. ShownGrills.Select(i => LevelData.GrillDataArray[i].GrillPosition)];
        if (written is []) return;
        var (places, belt) = BoardLayout.Fit(written, Conveyor is null ? null : LevelData.ConveyorData!.ConveyorPosition, zone);
        var grills = ShownGrills.Select(i => GrillArray[i].Node).OrderByDescending(node => node.Position.Y).ThenBy(node => node.Position.X);
        foreach (var (grill, place) in grills.Zip(places)) grill.LocalPosition = new Vector3(place, 0);
        if (Conveyor is not null) Conveyor.Node.LocalPosition = new Vector3(0, belt, 0);
    }

    /// <summary>The room that the board takes in the world, trays included.</summary>
    public void TryGetLevelRect(out Vector2 min, out Vector2 max)
    {
        var low = new Vector2(float.PositiveInfinity);
        var high = new Vector2(float.NegativeInfinity);
        foreach (int i in ShownGrills) Include(GrillArray[i].Node, BoardLayout.GrillSide, BoardLayout.GrillAbove, BoardLayout.GrillBelow);
        if (Conveyor is not null) Include(Conveyor.Node, BoardLayout.BeltSide, BoardLayout.BeltHalfHeight, BoardLayout.BeltHalfHeight);
        min = low;
        max = high;

        void Include(Node node, float side, float above, float below)
        {
            var at = new Vector2(node.Position.X, node.Position.Y);
            low = Vector2.Min(low, at - new Vector2(side, below));
            high = Vector2.Max(high, at + new Vector2(side, above));
        }
    }
}
