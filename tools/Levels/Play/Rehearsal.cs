using Tavolix.Board;

namespace Tavolix.Levels.Play;

/// <summary>Plays a level in the head only, with its guests and at the patient player's pace, knowing only what shows.</summary>
sealed class Rehearsal
{
    /// <summary>Seconds without a move after which no belt, lid or guest will help any more.</summary>
    const int Patience = 40;
    const double LidPeriod = Grill.MaxTimeSwitch + 1;

    /// <param name="Tight">How often hardly a place was free.</param>
    /// <param name="LongestWait">The largest part of a guest's patience that was used.</param>
    public readonly record struct Result(bool IsWon, int Moves, int Served, int Tight, double Seconds, double LongestWait);

    readonly LevelData level;
    readonly Random random;
    readonly Station[] stations;
    readonly Top[] tops;
    readonly Kitchen truth;
    readonly Counter counter;
    readonly Belt? belt;
    Outcome outcome;
    double now;

    Rehearsal(LevelData level, int seed)
    {
        this.level = level;
        random = new Random(seed);
        stations = [.. level.GrillDataArray.Select(StationOf)];
        tops = [.. level.GrillDataArray.Select(TopOf)];
        if (level.ConveyorData?.ConveyorLayerData?.SkewerDataArray is [_, ..] stock)
        {
            belt = new Belt([.. stock.Select(Piece.Of)], random);
            stations = [.. stations, new Station(GrillType.DragOnly) { IsBelt = true }];
            tops = [.. tops, default];
        }
        counter = new Counter(level, random, KindsInReach);
        truth = new Kitchen(stations) { Served = set => counter.Serve(set, now) };
    }

    public static Result Play(LevelData level, int seed) => new Rehearsal(level, seed).Play();

    Result Play()
    {
        int moves = 0, tight = 0, idle = 0, sets = level.GetAllSkewerCount();
        bool changesByItself = stations.Any(station => station.IsFickle);
        while (outcome.Served < sets && idle < Patience && counter.LongestWait <= 1)
        {
            LookAgain();
            var seen = new Kitchen([.. stations.Select((station, i) => Seen(station, tops[i]))])
            { Wishes = counter.Wishes, IsScarce = counter.IsScarce };
            var steps = new Planner(seen, random, isHasty: true).Next([.. tops.Select(top => top with { Risen = 0 })]);
            if (steps.Count == 0 && !changesByItself && !counter.IsScarce) break;
            idle = steps.Count == 0 ? idle + 1 : 0;
            now += steps.Count == 0 ? 1 : Pace.Surprise;

            int risen = outcome.Risen;
            // A new wish makes the player think again.
            int wishes = counter.Wishes.Count;
            foreach (var step in steps.TakeWhile(_ => counter.Wishes.Count <= wishes))
            {
                Do(step);
                moves++;
            }
            if (outcome.Risen > risen) now += Pace.Refill;
            if (FreePlaces() < 3) tight++;
        }
        return new Result(outcome.Served == sets && counter.IsContent && counter.LongestWait <= 1,
            moves, outcome.Served, tight, now, counter.LongestWait);
    }

    void Do(Step step)
    {
        now += Pace.Move;
        counter.WaitUntil(now);
        if (stations[step.From].IsBelt) belt!.Take(step.Piece);
        truth.Do(tops, step, ref outcome);
    }

    /// <summary>Brings lids, belt and guests up to the present moment.</summary>
    void LookAgain()
    {
        for (int i = 0; i < level.GrillDataArray.Length; i++)
        {
            if (stations[i].Kind != GrillType.Switchable) continue;
            double opened = now + (level.GrillDataArray[i].GrillStartState == GrillState.LockBySwitch ? LidPeriod : 0);
            tops[i].Shut = opened % (2 * LidPeriod) < Grill.MaxTimeSwitch - Pace.LidSeconds ? (byte)0 : Top.Closed;
        }
        if (belt is not null)
        {
            belt.RunUntil(now);
            tops[^1] = belt.InReach;
        }
        truth.Settle(tops, ref outcome);
        counter.WaitUntil(now);
    }

    /// <summary>As guests see it: they count what lies under lids and in the belt's stock too.</summary>
    int[] KindsInReach(int layers) =>
    [
        .. stations.Zip(tops).Where(grill => !grill.First.IsBelt)
            .SelectMany(grill => grill.First.Waiting.Skip(grill.Second.Risen).Take(layers).Append(grill.Second))
            .SelectMany(top => (Piece[])[top.First, top.Second, top.Third]).Concat(belt?.All ?? [])
            .Where(piece => piece.IsFood).CountBy(piece => piece.Id).Where(kind => kind.Value >= 3).Select(kind => kind.Key),
    ];

    int FreePlaces() => stations.Zip(tops, static (station, top) => station.IsBelt || top.Shut > 0 ? 0 : station.Places - top.Count).Sum();

    static Station StationOf(GrillData grill) => new(grill.GrillType)
    {
        OpensFor = grill.GrillStartState == GrillState.LockByOrder ? grill.OrderUnlockID : -1,
        OpensByKey = grill.GrillStartState == GrillState.LockByKey,
        Waiting = [.. grill.LayerDataArray.Skip(1).Select(layer => Top.Of(layer.SkewerDataArray.Select(Piece.Of))).Where(layer => !layer.IsEmpty)],
    };

    static Top TopOf(GrillData grill) => Top.Of(grill.LayerDataArray[0].SkewerDataArray.Select(skewer => Piece.Of(skewer).Unwrapped())) with
    {
        Shut = grill.GrillStartState switch
        {
            GrillState.Open or GrillState.LockBySwitch => 0,
            GrillState.LockByCount => (byte)grill.OrderUnlockCount,
            _ => Top.Closed,
        },
    };

    /// <summary>The next layer shows, but not what is wrapped in it; of those below only that they are there.</summary>
    static Station Seen(Station station, Top top) => station with
    {
        Waiting = [.. station.Waiting.Skip(top.Risen).Select((layer, depth) => depth == 0 ? layer.AsSeen() : Top.Unseen(station.Places))],
    };
}
