using System.Runtime.InteropServices;
using Tavolix.Board;

namespace Tavolix.Levels.Play;

/// <summary>
/// Thinks as a patient player does: tries moves in the head, keeps the most promising boards, and stops at the best one on
/// which something has changed for good.
/// </summary>
/// <param name="isHasty">Thinks less far. Levels are made for such a player, which leaves the patient one a margin.</param>
sealed class Planner(Kitchen kitchen, Random? whim = null, bool isHasty = false)
{
    /// <summary>So many boards are kept in mind for so many moves; more only when that shows no way on.</summary>
    static readonly (int Width, int Depth)[] careful = [(24, 9), (120, 9), (400, 9)], hasty = [(12, 7), (120, 9)];
    /// <summary>What free places are worth: the last ones are dear.</summary>
    static readonly int[] room = [-240, -120, -60, -30, -12, 0, 8, 14, 18, 21, 23, 24];

    readonly byte[] seen = new byte[256];
    readonly List<Step> moves = [];

    sealed class Thought
    {
        public required Top[] Tops;
        public Thought? Before;
        public Step Step;
        public Outcome Outcome;
        public int Worth;
    }

    /// <summary>The moves up to the next event on the board; none when the player sees no way on.</summary>
    public List<Step> Next(Top[] now)
    {
        // The last sets are kept until the guest has said which is wanted.
        if (kitchen is { IsScarce: true, Wishes: [] }) return [];
        foreach (var (width, depth) in isHasty ? hasty : careful)
            if (Search(now, width, depth) is { } goal) return WayTo(goal);
        return [];
    }

    static List<Step> WayTo(Thought goal)
    {
        var steps = new List<Step>();
        for (var at = goal; at.Before is not null; at = at.Before)
        {
            // Whatever the first event brings to light may change the player's mind.
            if (!at.Before.Outcome.IsProgress && at.Outcome.IsProgress) steps.Clear();
            steps.Add(at.Step);
        }
        steps.Reverse();
        return steps;
    }

    Thought? Search(Top[] now, int width, int depth)
    {
        var known = new HashSet<ulong>();
        List<Thought> thoughts = [new Thought { Tops = now }], next = [];
        Thought? best = null;
        var draft = new Top[now.Length];
        for (int move = 1; move <= depth && thoughts.Count > 0; move++)
        {
            foreach (var thought in thoughts)
                foreach (var step in Moves(thought.Tops))
                {
                    thought.Tops.CopyTo(draft, 0);
                    var outcome = thought.Outcome;
                    kitchen.Do(draft, step, ref outcome);
                    // Two ways to the same board differ when only one of them has served somebody who waits.
                    if (!known.Add(Print(draft) + (ulong)outcome.Pleased)) continue;
                    int worth = Worth(draft, outcome, move);
                    bool isBest = outcome.IsProgress && (best is null || worth > best.Worth);
                    if (!isBest && next.Count == width && worth <= next[^1].Worth) continue;

                    var found = new Thought { Tops = [.. draft], Before = thought, Step = step, Outcome = outcome, Worth = worth };
                    if (isBest) best = found;
                    Keep(found, next, width);
                }
            (thoughts, next) = (next, thoughts);
            next.Clear();
        }
        return best;
    }

    /// <summary>The best first, and no more than fit.</summary>
    static void Keep(Thought thought, List<Thought> kept, int width)
    {
        int place = kept.Count;
        while (place > 0 && kept[place - 1].Worth < thought.Worth) place--;
        kept.Insert(place, thought);
        if (kept.Count > width) kept.RemoveAt(width);
    }

    static ulong Print(Top[] tops)
    {
        ulong print = 14695981039346656037;
        foreach (ulong top in MemoryMarshal.Cast<Top, ulong>(tops)) print = (print ^ top ^ top >> 29) * 0x9E3779B97F4A7C15;
        return print;
    }

    List<Step> Moves(Top[] tops)
    {
        moves.Clear();
        for (int from = 0; from < tops.Length; from++)
        {
            if (tops[from].Shut > 0) continue;
            for (int i = 0; i < 3; i++)
            {
                var piece = tops[from][i];
                if (!piece.CanMove || i > 0 && piece == tops[from][i - 1]) continue;
                int parking = -1, parkingWorth = int.MinValue;
                for (int to = 0; to < tops.Length; to++)
                {
                    var station = kitchen.Stations[to];
                    if (to == from || station.IsBelt) continue;
                    if (tops[to].Shut > 0)
                    {
                        if (piece.IsKey && station.OpensByKey) moves.Add(new Step(from, piece, to));
                        continue;
                    }
                    int count = tops[to].Count;
                    if (count == station.Places) continue;
                    if (station.Serves && piece.IsFood && (count == 0 || tops[to].CountOf(piece.Id) > 0))
                    {
                        moves.Add(new Step(from, piece, to));
                        continue;
                    }
                    int worth = Parking(tops[to], station, count);
                    if (worth <= parkingWorth) continue;
                    parking = to;
                    parkingWorth = worth;
                }
                if (parking >= 0) moves.Add(new Step(from, piece, parking));
            }
        }
        return moves;
    }

    /// <summary>Best are racks, then grills that are of no use anyway; a pair should not be spoilt.</summary>
    static int Parking(Top top, Station station, int count) => !station.Serves ? 10 : top.Alike == 2 ? -10 : station.Places - count;

    int Worth(Top[] tops, Outcome outcome, int made)
    {
        Array.Clear(seen);
        int free = 0, worth = 0;
        foreach (var top in tops)
            if (top.Shut == 0)
                for (int i = 0; i < 3; i++) seen[top[i].Code & 0xFF]++;
        for (int i = 0; i < tops.Length; i++)
        {
            var top = tops[i];
            var station = kitchen.Stations[i];
            if (top.Shut > 0 || station.IsBelt) continue;
            int count = top.Count;
            free += station.Places - count;
            bool hasMore = top.Risen < station.Waiting.Length;
            if (hasMore) worth += (IsWished(station.Waiting[top.Risen]) ? 12 : 2) * (station.Places - count);
            if (!station.Serves) continue;
            if (top.Alike == 2)
            {
                var pair = top.First.Id == top.Second.Id ? top.First : top.Second;
                worth += pair.IsFood ? seen[pair.Code & 0xFF] > 2 ? 12 : 5 : 0;
            }
            if (top.First.IsStone) worth -= hasMore ? 12 : 4;
        }
        foreach (var wish in kitchen.Wishes) worth += 50 * Math.Min((int)seen[wish.Food + 1], 3) + Readiness(tops, wish);
        return worth + room[Math.Min(free, room.Length - 1)] + 40 * outcome.Served + 270 * outcome.Pleased
            + 6 * outcome.Risen + 4 * outcome.Saved - 5 * made
            + (whim?.Next(8) ?? 0);
    }

    bool IsWished(Top layer)
    {
        foreach (var wish in kitchen.Wishes)
            if (layer.CountOf(wish.Food) > 0) return true;
        return false;
    }

    /// <summary>How near the best grill is to serving the wish.</summary>
    int Readiness(Top[] tops, Wish wish)
    {
        int best = 0;
        for (int i = 0; i < tops.Length; i++)
        {
            var station = kitchen.Stations[i];
            if (tops[i].Shut > 0 || !station.Serves || wish.IsSpicy != (station.Kind == GrillType.Spicy)) continue;
            int there = tops[i].CountOf(wish.Food);
            best = Math.Max(best, 20 + 14 * there - 8 * (tops[i].Count - there));
        }
        return best;
    }
}
