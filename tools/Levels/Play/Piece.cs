using System.Runtime.InteropServices;
using Tavolix.Board;
using Tavolix.Foundation;

namespace Tavolix.Levels.Play;

/// <summary>A skewer as the player thinks of it, small enough to try thousands of moves with. Zero is an empty place.</summary>
readonly record struct Piece(ushort Code)
{
    const int Unknown = 255, IceShift = 8, Ice1 = 1 << IceShift, IceMask = 3 * Ice1, Chain = 1 << 10, Wrap = 1 << 11, MostIce = 3;

    /// <summary>It will come up, and nobody has seen it yet.</summary>
    public static readonly Piece Hidden = new(Unknown);

    public int Id => (Code & 0xFF) - 1;
    public int Ice => (Code & IceMask) >> IceShift;
    public bool IsNone => Code == 0;
    public bool IsFood => Code != 0 && Id < GameStaticData.SpecialSkewerIndex;
    public bool IsKey => Id == GameStaticData.KeySkewerIndex;
    public bool IsStone => Id == GameStaticData.StoneSkewerIndex;
    public bool CanMove => Code is not 0 and not Unknown && (Code & (IceMask | Chain)) == 0;
    public bool CanServe => IsFood && Ice == 0;

    public static Piece Of(int id, int ice = 0, bool isLocked = false) => new((ushort)(id + 1 | ice << IceShift | (isLocked ? Chain : 0)));

    public static Piece Of(SkewerData skewer) => skewer.SkewerID < 0 ? default
        : new((ushort)(Of(skewer.SkewerID, skewer.IsFrozen ? MostIce : 0, skewer.IsLocked).Code | (skewer.IsPacked ? Wrap : 0)));

    public Piece Unwrapped() => new((ushort)(Code & ~Wrap));
    public Piece AsSeen() => (Code & Wrap) == 0 ? this : Hidden;

    public Piece Melted() => Ice > 0 ? new((ushort)(Code - Ice1)) : this;

    public override string ToString() => IsNone ? "-" : this == Hidden ? "?" : IsKey ? "key" : IsStone ? "stone"
        : $"{Id}{(Ice > 0 ? "f" : "")}{((Code & Chain) != 0 ? "l" : "")}";
}

/// <summary>What lies on a grill: its skewers in no order, how many of its waiting layers have come up, and whether its lid is shut.</summary>
[StructLayout(LayoutKind.Explicit)]
struct Top
{
    /// <summary>A lid that no count opens.</summary>
    public const byte Closed = 255;
    const ulong Skewers = 0xFFFF_FFFF_FFFF;

    /// <summary>All of it as one number, to compare.</summary>
    [FieldOffset(0)] public ulong All;
    [FieldOffset(0)] public Piece First;
    [FieldOffset(2)] public Piece Second;
    [FieldOffset(4)] public Piece Third;
    [FieldOffset(6)] public byte Risen;
    /// <summary>How many sets must leave until the lid opens; 0 when it is open.</summary>
    [FieldOffset(7)] public byte Shut;

    public static Top Of(IEnumerable<Piece> pieces)
    {
        var top = new Top();
        foreach (var piece in pieces) if (!piece.IsNone) top.Add(piece);
        return top;
    }

    /// <summary>A layer of which only the tray shows: it is taken to be full.</summary>
    public static Top Unseen(int places) => Of(Enumerable.Repeat(Piece.Hidden, places));

    public readonly Top AsSeen() => Of([First.AsSeen(), Second.AsSeen(), Third.AsSeen()]);

    public readonly bool IsEmpty => (All & Skewers) == 0;
    public readonly int Count => (First.IsNone ? 0 : 1) + (Second.IsNone ? 0 : 1) + (Third.IsNone ? 0 : 1);
    public readonly Piece this[int i] => i switch { 0 => First, 1 => Second, _ => Third };

    public readonly int CountOf(int id) => (First.Id == id ? 1 : 0) + (Second.Id == id ? 1 : 0) + (Third.Id == id ? 1 : 0);

    /// <summary>The most skewers of one kind that lie here.</summary>
    public readonly int Alike => First.IsNone ? 0 : First.Id == Second.Id && Second.Id == Third.Id ? 3
        : First.Id == Second.Id || Second.Id == Third.Id && !Second.IsNone ? 2 : 1;

    public readonly bool IsSet => First.CanServe && Second.CanServe && Third.CanServe && First.Id == Second.Id && Second.Id == Third.Id;

    public override readonly string ToString() => $"{First} {Second} {Third}";

    public void Clear() => All &= ~Skewers;

    public void Add(Piece piece)
    {
        Third = piece;
        Sort();
    }

    public void Remove(Piece piece)
    {
        if (First == piece) First = default;
        else if (Second == piece) Second = default;
        else Third = default;
        Sort();
    }

    public void Unwrap()
    {
        First = First.Unwrapped();
        Second = Second.Unwrapped();
        Third = Third.Unwrapped();
    }

    public void Melt()
    {
        First = First.Melted();
        Second = Second.Melted();
        Third = Third.Melted();
    }

    /// <summary>By kind, and empty places last: two grills with the same skewers then are the same number.</summary>
    void Sort()
    {
        if (Order(First) < Order(Second)) (First, Second) = (Second, First);
        if (Order(Second) < Order(Third)) (Second, Third) = (Third, Second);
        if (Order(First) < Order(Second)) (First, Second) = (Second, First);

        static int Order(Piece piece) => (piece.Code & 0xFF) << 8 | piece.Code >> 8;
    }
}
