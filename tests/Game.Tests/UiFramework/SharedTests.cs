/*
 * Checks the parts that windows are built on: the list that orders listeners, the pooled list and
 * the asset loaders. The pooled list is tried first by hand and then against a plain List through
 * the same random changes. The loaders report a failure through the status of a handle, and the
 * last test also needs a running world for its frames.
 */
namespace Tavolix.UiFramework;

public class SharedTests
{
    [Fact]
    public void Listeners_run_by_priority_then_by_age_and_keep_their_first_place()
    {
        var list = new UniquePriorityList<string>();
        // The second "a", with priority 5, is ignored; had it counted, "a" would stand last. "a"
        // and "c" share priority 0, so the older comes first.
        foreach (var (item, priority) in new[] { ("a", 0), ("b", 1), ("c", 0), ("a", 5) }) list.Add(item, priority);
        Assert.Equal(["a", "c", "b"], list);
        Assert.False(list.Remove("d"));
        Assert.True(list.Remove("c"));
        Assert.Equal(["a", "b"], list);
    }

    [Fact]
    public void A_pooled_list_copies_another_and_gives_its_storage_back()
    {
        using var first = new PooledList<string>(["a", "b", "c", "d", "e"]);
        var second = new PooledList<string>(first);
        second.RemoveAt(1);
        second.Add("f");
        Assert.Equal(["a", "c", "d", "e", "f"], second);
        Assert.Equal(["a", "b", "c", "d", "e"], first);
        // The list holds five items, so a capacity of 2 is refused, and index 5 is the first one
        // past the end.
        Assert.Throws<ArgumentOutOfRangeException>(() => second.Capacity = 2);
        Assert.Throws<ArgumentOutOfRangeException>(() => second[5]);
        // The list is its own source while its items move: "a", then the whole "acdef", then the
        // old rest "cdef".
        second.InsertRange(1, second);
        Assert.Equal("aacdefcdef", string.Concat(second));
        second.Dispose();
        Assert.Equal((0, 0), (second.Count, second.Capacity));
    }

    [Fact]
    public void A_pooled_list_answers_as_a_list_does_through_any_changes()
    {
        // The fixed seed repeats the same changes on each run, so a failure can be found again.
        var (random, plain, pooled) = (new Random(1), new List<int>(), new PooledList<int>());
        for (int i = 0; i < 500; i++)
        {
            // The bounds keep each range valid: at may equal the count, and count reaches at most
            // to the end. An empty list gives 0 and 0.
            int value = random.Next(8), at = random.Next(plain.Count + 1), count = random.Next(plain.Count - at + 1);
            switch (random.Next(7))
            {
                case 0: plain.RemoveRange(at, count); pooled.RemoveRange(at, count); break;
                case 1: plain.Reverse(at, count); pooled.Reverse(at, count); break;
                case 2: plain.Sort(at, count, null); pooled.Sort(at, count, null); pooled.TrimExcess(); break;
                case 3: Assert.Equal(plain.RemoveAll(it => it == value), pooled.RemoveAll(it => it == value)); break;
                case 4: Assert.Equal(plain.Remove(value), pooled.Remove(value)); break;
                // Takes two of the seven draws and adds three items each time, so the lists grow
                // again after removals. Values from 0 to 7 bring many duplicates for the searches.
                default: plain.InsertRange(at, [value, i % 8, 3]); pooled.InsertRange(at, [value, i % 8, 3]); break;
            }
            using var found = pooled.FindAll(it => it > value);
            Assert.Equal(plain, pooled);
            Assert.Equal(plain.FindAll(it => it > value), found);
            Assert.Equal(plain.LastIndexOf(value), pooled.LastIndexOf(value));
            Assert.Equal(plain.FindLastIndex(it => it < value), pooled.FindLastIndex(it => it < value));
        }
        // Makes sure that there is an item, or ForEach would never call back and nothing would be
        // thrown.
        pooled.Add(1);
        Assert.Throws<InvalidOperationException>(() => pooled.ForEach(it => pooled.Add(it)));
        Assert.Throws<InvalidOperationException>(() => pooled.ForEach(it => pooled[0] = it));
    }

    [Fact]
    public void A_failed_load_is_told_by_its_handle()
    {
        using var test = new EmptyWorld();
        test.ExpectError("requested for release");
        var preloaded = new PreloadedAssetLoader { PreloadedObjects = { ["greeting"] = "hello" } };
        Assert.Equal("hello", preloaded.Load<string>("greeting").Result);
        // The key exists but holds a string, not a Template, so it counts as not found. The handle
        // has number 1 because the load before it took 0.
        var other = preloaded.LoadAsync<Template>("greeting");
        Assert.Equal((1u, AssetLoadStatus.Failed), (other.Id.Value, other.Status));
        Assert.Equal("Requested asset（Key: greeting）was not found.", other.OperationException!.Message);

        test.World.Assets.Register(key => key.ToUpperInvariant());
        var content = new AddressableAssetLoader();
        var word = content.LoadAsync<string>("word");
        // Each pass runs a frame so that the load can move on, for at most five seconds.
        Assert.True(SpinWait.SpinUntil(() => { test.Run.Frames(); return word.Status != AssetLoadStatus.None; }, 5000));
        Assert.Equal("WORD", word.Result);
        Assert.Equal(AssetLoadStatus.Failed, content.Load<Template>("nothing").Status);
        content.Release(word.Id);
        Assert.Empty(test.Logged);
        // The first release was silent; the second finds nothing under the handle. Its number is 0
        // because this loader counts for itself and the word was its first load.
        content.Release(word.Id);
        Assert.Single(test.Logged, "There is no asset that has been requested for release (Handle.Id: 0).");
    }
}
