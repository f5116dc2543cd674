/*
 * Compares three bases for components of which there is one per world. Singleton looks for an
 * active instance and makes one if there is none, while SingletonComponent and MonoSingleton only
 * know those that were added. They also differ in what a second instance does, so changing a class
 * from one base to another changes which object survives.
 */
namespace Tavolix.Foundation;

public class SingletonTests
{
    sealed class Manager : Singleton<Manager>;
    sealed class Screen : SingletonComponent<Screen>;
    sealed class Rare : MonoSingleton<Rare>;

    [Fact]
    public void A_manager_is_made_when_first_asked_for_and_stays_the_one()
    {
        using var world = new EmptyWorld();
        var made = Manager.Instance;
        var second = new Node().Add<Manager>();
        // The surplus manager is gone only after a frame has run.
        world.Run.Frames();

        Assert.Equal("Tavolix.Foundation.SingletonTests+Manager (Singleton)", made.Node.Name);
        Assert.Same(made, Manager.Instance);
        Assert.True(!made.IsDestroyed && second.IsDestroyed);
    }

    [Fact]
    public void A_manager_in_the_scene_is_found_unless_it_is_inactive_or_gone()
    {
        using var world = new EmptyWorld();
        // Added first, so that it would be found first if inactive nodes were not passed over.
        var hidden = new Node { IsActive = false }.Add<Manager>();
        var placed = new Node().Add<Manager>();
        Assert.Same(placed, Manager.Instance);

        placed.Node.DestroyNow();
        // The destroyed manager must not be remembered, and the hidden one still does not count,
        // so a new one is made.
        var next = Manager.Instance;
        Assert.False(next.IsDestroyed || next == hidden || next == placed);
    }

    [Fact]
    public void None_comes_to_life_while_the_game_quits()
    {
        using var world = new EmptyWorld();
        var witness = new Node().Add<Witness>();
        world.World.Dispose();

        Assert.Null(witness.Seen);
    }

    sealed class Witness : Component
    {
        /// <summary>
        /// Starts out as an object, so that null can only mean that OnDestroyed ran and was given
        /// no manager.
        /// </summary>
        public Manager? Seen = new();
        protected override void OnDestroyed() => Seen = Manager.Instance;
    }

    [Fact]
    public void Components_that_are_never_made_on_demand()
    {
        using var world = new EmptyWorld();
        // Asking whether one exists must not create it.
        Assert.False(Screen.Exists() || Rare.IsExistInstance);

        var (screen, rare) = (new Node().Add<Screen>(), new Node().Add<Rare>());
        var (screen2, rare2) = (new Node().Add<Screen>(), new Node().Add<Rare>());
        world.Run.Frames();

        // For Screen the latest one added takes over and the earlier stays alive; for Rare the
        // first one stays and the later is destroyed.
        Assert.Equal((screen2, rare), (Screen.Instance, Rare.Instance));
        Assert.True(!screen.IsDestroyed && rare2.IsDestroyed);
    }
}
