using Tavolix.Board;

namespace Tavolix.Levels.Play;

/// <summary>Plays a level in the head only, knowing no more than a player can see.</summary>
static class Rehearsal
{
    const int BeltPlaces = 4, MovesALid = 9, Patience = 40;

    /// <param name="Tight">How often hardly a place was free.</param>
    public readonly record struct Result(bool IsWon, int Moves, int Served, int Left, int Tight);

    public static Result Play(LevelData level, int seed)
    {
        var random = new Random(seed);
        var belt = (level.ConveyorData?.ConveyorLayerData?.SkewerDataArray ?? []).Select(Piece.Of).ToList();
        Station[] stations = [.. level.GrillDataArray.Select(StationOf), .. belt.Count > 0 ? BeltStations() : []];
        var truth = new Kitchen(stations);
        Top[] tops = [.. level.GrillDataArray.Select(TopOf), .. stations.Where(station => station.IsBelt).Select(_ => new Top())];
        var outcome = new Outcome();
        truth.Settle(tops, ref outcome);
        bool changesByItself = belt.Count > 0 || stations.Any(station => station.IsFickle);
        int moves = 0, tight = 0, idle = 0, sets = level.GetAllSkewerCount();
        while (outcome.Served < sets && idle < Patience)
        {
            TurnBelt();
            TurnLids();
            var steps = new Planner(new Kitchen([.. stations.Select((station, i) => Seen(station, tops[i]))]), random).Next(Forget(tops));
            if (steps.Count == 0 && !changesByItself) break;
            idle = steps.Count == 0 ? idle + 3 : 0;
            foreach (var step in steps)
            {
                truth.Do(tops, step, ref outcome);
                moves++;
            }
            if (Free(stations, tops) < 3) tight++;
        }
        return new Result(outcome.Served == sets, moves, outcome.Served, sets - outcome.Served, tight);

        void TurnLids()
        {
            for (int i = 0; i < level.GrillDataArray.Length; i++)
            {
                if (stations[i].Kind != GrillType.Switchable) continue;
                bool startsShut = level.GrillDataArray[i].GrillStartState == GrillState.LockBySwitch;
                tops[i].Shut = (moves + idle) / MovesALid % 2 == (startsShut ? 0 : 1) ? Top.Closed : (byte)0;
            }
            truth.Settle(tops, ref outcome);
        }

        void TurnBelt()
        {
            if (stations.Length == level.GrillDataArray.Length) return;
            for (int i = level.GrillDataArray.Length; i < stations.Length; i++)
            {
                for (int k = 0; k < 3; k++) if (!tops[i][k].IsNone) belt.Add(tops[i][k]);
                tops[i].Clear();
                for (int k = 0; k < BeltPlaces / 2 && belt.Count > 0; k++)
                {
                    int drawn = random.Next(belt.Count);
                    tops[i].Add(belt[drawn]);
                    belt.RemoveAt(drawn);
                }
            }
        }
    }

    static Station[] BeltStations() => [new(GrillType.DragOnly) { IsBelt = true }, new(GrillType.DragOnly) { IsBelt = true }];

    static int Free(Station[] stations, Top[] tops)
    {
        int free = 0;
        for (int i = 0; i < stations.Length; i++)
            if (!stations[i].IsBelt && tops[i].Shut == 0) free += stations[i].Places - tops[i].Count;
        return free;
    }

    static Station StationOf(GrillData grill) => new(grill.GrillType)
    {
        OpensFor = grill.GrillStartState == GrillState.LockByOrder ? grill.OrderUnlockID : -1,
        OpensByKey = grill.GrillStartState == GrillState.LockByKey,
        Waiting = [.. grill.LayerDataArray.Skip(1).Select(layer => Top.Of(layer.SkewerDataArray.Select(Piece.Of))).Where(layer => !layer.IsEmpty)],
    };

    static Top TopOf(GrillData grill) => Top.Of(grill.LayerDataArray[0].SkewerDataArray.Select(Piece.Of)) with
    {
        Shut = grill.GrillStartState switch
        {
            GrillState.Open or GrillState.LockBySwitch => 0,
            GrillState.LockByCount => (byte)grill.OrderUnlockCount,
            _ => Top.Closed,
        },
    };

    /// <summary>The next layer shows; of those below only that they are there.</summary>
    static Station Seen(Station station, Top top) => top.Risen >= station.Waiting.Length ? station with { Waiting = [] }
        : station with { Waiting = [station.Waiting[top.Risen], .. station.Waiting.Skip(top.Risen + 1).Select(_ => Unseen(station.Places))] };

    public static Top Unseen(int places) => Top.Of(places == 1 ? [Piece.Hidden] : [Piece.Hidden, Piece.Hidden]);

    static Top[] Forget(Top[] tops) => [.. tops.Select(top => top with { Risen = 0 })];
}
