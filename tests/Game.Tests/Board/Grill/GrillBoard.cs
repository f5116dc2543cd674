namespace Tavolix.Board;

/// <summary>A few grills in a world with the game's own templates and pictures, and an ear for what they deliver.</summary>
sealed class GrillBoard : BoardWorld
{
    public const int None = -1;
    readonly List<Grill> grills = [];
    PoolBuffer places = new(512);

    public GrillBoard()
    {
        World.Logged += static (level, message) => { if (level == LogLevel.Warning) Log.Error(message); };   // no warning is due here
        _ = GamePlayManager.Instance;
        GamePlayEvent.OnDelivery += delivery => Delivered.Add(delivery.SkewerID);
    }

    public List<int> Delivered { get; } = [];

    /// <param name="layers">The open slots first.</param>
    public Grill Add(GrillState start, params int[][] layers) => Add(BoardTemplates.GrillNormal, new GrillData { GrillStartState = start }, layers);

    public Grill Add(string template, GrillData data, params int[][] layers)
    {
        data.LayerDataArray = [.. layers.Select(Layer)];
        var grill = Template.Find(template).Create<Grill>();
        grill.Node.Position = new(4 * grills.Count, 0, 0);
        grill.SetupData(data);
        grills.Add(grill);
        return grill;
    }

    public static GrillLayerData Layer(int[] ids) => new() { SkewerDataArray = [.. ids.Select(id => new SkewerData { SkewerID = id })] };

    /// <summary>As a tap on a skewer and then on a free slot does.</summary>
    public static void Move(GrillSlot from, GrillSlot to)
    {
        var skewer = from.Skewer!;
        skewer.OnSelect();
        skewer.OnMove(from, to);
    }

    /// <summary>Everything that the board lists, from the open slots down.</summary>
    public List<Skewer> Listed()
    {
        var all = new List<Skewer>();
        foreach (var grill in grills)
            for (int layer = -1; grill.GetAllSkewersNonAlloc(layer, ref places) is > 0 and var count; layer++)
                all.AddRange(places.Skewer.Take(count).OfType<Skewer>());
        return all;
    }

    public int[] Ids() => [.. Listed().Select(skewer => skewer.SkewerID)];
}
