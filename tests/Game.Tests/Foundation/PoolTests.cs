/*
 * Tests the ways of reusing objects: the shared SimplePool with one stack per template, MiniPool
 * for the copies of one screen, and LinkedPool for plain objects. A copy goes from spawning to
 * giving back and waits inactive until it is taken again. Destroying takes effect as frames run,
 * so tests that check for it run one first. The number in a copy's name shows whether it was made
 * anew or reused.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public class PoolTests
{
    sealed class Coin : Component, IPoolAble<Coin>
    {
        public string Seen = "";

        public Coin OnSpawn() => Note("spawned");
        public void OnDespawn() => Note("despawned");

        /// <summary>
        /// Notes whether the node was active at the moment of the call, which tells on which side
        /// of the switch the pool calls its hooks.
        /// </summary>
        Coin Note(string what)
        {
            Seen += $"{what} {Node.IsActive} ";
            return this;
        }
    }

    readonly Template coin = new("Coin", () => new Node().Add<Coin>());

    [Fact]
    public void A_copy_given_back_is_the_next_one_taken()
    {
        using var world = new EmptyWorld();
        var first = SimplePool.Spawn(coin, new Vector3(1, 2, 3));
        SimplePool.DeSpawn(first);
        // Giving the same copy back twice must not stack it twice, or two later callers would
        // share one object.
        SimplePool.DeSpawn(first);
        Assert.Equal((1, false, "PoolingRoot"), (SimplePool.GetStackCount(coin), first.IsActive, first.Parent!.Name));

        var parent = new Node();
        Assert.Same(first, SimplePool.Spawn(coin, new Vector3(4, 5, 6), parent: parent));
        Assert.Equal((true, new Vector3(4, 5, 6), parent), (first.IsActive, first.Position, first.Parent));
        // The reused copy keeps its number, and the stack is empty again, so the next spawn makes
        // number 2.
        Assert.Equal(["Coin (1)", "Coin (2)"], [first.Name, SimplePool.Spawn(coin).Name]);
    }

    [Fact]
    public void Copies_made_ahead_are_used_unless_they_went_with_their_parent()
    {
        using var world = new EmptyWorld();
        var parent = new Node();
        SimplePool.PoolPreLoad(coin, 3, parent);
        Assert.Equal((3, 3), (SimplePool.GetStackCount(coin), parent.Children.Length));

        // The three waiting copies die with their parent while still on the stack. Spawning has to
        // pass over them and make a fourth.
        parent.DestroyNow();
        Assert.Equal("Coin (4)", SimplePool.Spawn(coin).Name);
    }

    [Fact]
    public void A_stranger_is_destroyed()
    {
        using var world = new EmptyWorld();
        var stranger = new Node("Stone");
        SimplePool.DeSpawn(stranger);
        world.Run.Frames();

        Assert.True(stranger.IsDestroyed);
        Assert.Equal("Object 'Stone' wasn't spawned from a pool. Destroying it instead.", Assert.Single(world.Logged));
    }

    [Fact]
    public void Pooled_components_hear_of_it_while_they_are_active()
    {
        using var world = new EmptyWorld();
        var copy = coin.Spawn<Coin>();
        copy.Despawn();

        // OnSpawn runs after the node is switched on and OnDespawn before it is switched off, so
        // both can work with an active node.
        Assert.Equal("spawned True despawned True ", copy.Seen);
        Assert.False(copy.IsActive());
    }

    [Fact]
    public void A_screens_pool_takes_all_back()
    {
        using var world = new EmptyWorld();
        var parent = new Node();
        var pool = new MiniPool<Coin>(coin, 2, parent);
        // The constructor has already filled the pool, and a second OnInit adds nothing: two
        // copies made ahead and one made on demand give three children, not five or more.
        pool.OnInit(null, 5, parent);
        var taken = new[] { pool.Spawn(), pool.Spawn(), pool.Spawn() };
        Assert.Equal(3, parent.Children.Length);

        // The pool goes by its own list of taken copies and not by their active flag, so a hidden
        // copy is still collected.
        taken[1].Node.IsActive = false;   // hidden by somebody else
        var seen = new List<Coin>();
        pool.Collect(seen.Add);
        Assert.Equal(taken, seen);
        Assert.Empty(pool.Actives);
        // After collecting, copies are handed out again in the order they were first taken.
        Assert.Same(taken[0], pool.Spawn());

        pool.Release();
        world.Run.Frames();
        Assert.Equal(0, parent.Children.Length);
    }

    /// <summary>
    /// The link to the next object lives in the object itself and is handed out by reference, so
    /// the pool can chain objects without storage of its own. An object can therefore be in only
    /// one such pool at a time.
    /// </summary>
    sealed class Link : ILinkedPoolNode<Link>
    {
        Link? next;
        public ref Link? NextNode => ref next;
    }

    [Fact]
    public void Linked_objects_come_back_last_first()
    {
        var pool = new LinkedPool<Link>();
        var (a, b) = (new Link(), new Link());
        Assert.True(pool.TryPush(a) && pool.TryPush(b) && pool.Size == 2);

        // a was pushed first and lies beneath b; once both are out, a further pop answers false
        // instead of throwing.
        Assert.True(pool.TryPop(out var first) && pool.TryPop(out var second) && first == b && second == a);
        Assert.False(pool.TryPop(out _));
    }
}
