/*
 * Puts a given level into play in a fresh world and offers shortcuts from grill slots to pointer
 * actions. The constructor runs one second, so tests begin with open lids. Board and Slot look up
 * the current level at each call and so follow a restart; a GrillSlot kept from before does not.
 */
using System.Numerics;

namespace Tavolix.Board;

/// <summary>A level that is played in the test's own world, through the pointer.</summary>
sealed class PlayedBoard : BoardWorld
{
    const double LidsOpen = 1;

    public PlayedBoard(LevelData level, float seconds = 600, int seed = 1, IScreen? screen = null, Random? chance = null)
        : base(screen, seed, chance)
    {
        BoardScene.Play(level, seconds);
        Run.Seconds(LidsOpen);
    }

    public GamePlayManager Game => GamePlayManager.Instance;
    public Level Board => Game.CurrentLevel!;
    public GrillSlot Slot(int grill, int slot) => Board.GrillArray[grill].GrillSlots[slot];
    /// <summary>
    /// Valid only for the moment of the call: a slot on the belt moves on, so ask again after
    /// running frames.
    /// </summary>
    public Vector2 PixelsOf(GrillSlot slot) => Run.PixelsOf(slot.SkewerPosition.Position);

    public void Drag(GrillSlot from, GrillSlot to) => Run.Drag(PixelsOf(from), PixelsOf(to));

    public void Tap(GrillSlot slot)
    {
        var at = PixelsOf(slot);
        Run.Tap(at.X, at.Y);
    }
}
