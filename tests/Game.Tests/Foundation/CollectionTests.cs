/*
 * Exercises two compact containers that fill a gap with their last entry when something is
 * removed, so order is not kept but the used part stays without holes. The sparse set adds ids
 * that stay valid while entries move, and a version per id that tells a reused id from its earlier
 * use.
 */
namespace Tavolix.Foundation;

public class CollectionTests
{
    [Fact]
    public void Fast_list()
    {
        var list = new FastList<char>();
        foreach (char c in "abc") list.Add(c);

        list.RemoveAtSwapBack(0);
        // The last item, c, has moved into the place of a.
        Assert.Equal("cb", list.AsSpan());
        list.Remove('x');
        // Inserting at the length itself appends; only an index beyond it throws.
        list.Insert(2, 'd');
        list.Insert(0, 'e');
        Assert.Equal("ecbd", list.AsSpan());
        Assert.Throws<IndexOutOfRangeException>(() => list.Insert(5, 'f'));
        Assert.Throws<IndexOutOfRangeException>(() => list.RemoveAtSwapBack(4));

        list.EnsureCapacity(100);
        list.Clear();
        // A wish for 100 places gives 128, and clearing keeps the array.
        Assert.Equal((0, 128), (list.Length, list.AsArray()!.Length));
    }

    [Fact]
    public void Sparse_set_keeps_ids_while_entries_move()
    {
        var set = new SparseSetDual<char, int>(0);
        int Add(char c)
        {
            set.CreateEmptyRef(out int id, out int place);
            Assert.Equal(set.Count - 1, place);
            set.GetRef1(id) = c;
            set.GetRef2(id) = c;
            return id;
        }
        Assert.Equal([0, 1, 2], "abc".Select(Add));

        Assert.True(set.Remove(0));
        Assert.False(set.Remove(0));
        Assert.Equal("cb", set.GetSpan1());
        // Id 2 still finds its entry after the move from place 2 to place 0.
        Assert.Equal(('c', 'c'), (set.GetRef1(2), set.GetRef2(2)));

        set.Remove(1);
        // Freed ids come back last in, first out: 1, then 0, and only then the new id 3. The
        // reused ones stand at version 2, the others at 1.
        Assert.Equal([1, 0, 3], "def".Select(Add));
        Assert.Equal("cdef", set.GetSpan1());
        Assert.Equal([2u, 2u, 1u, 1u], Enumerable.Range(0, 4).Select(set.GetVersion));
        Assert.Equal("ID 4 not found in SparseSet.", Assert.Throws<InvalidOperationException>(() => set.GetVersion(4)).Message);

        set.Clear();
        // Clearing starts the ids from 0 again but raises the version from 2 to 3, so an id kept
        // from before can be told apart.
        Assert.Equal((0, 3u), (Add('g'), set.GetVersion(0)));
    }
}
