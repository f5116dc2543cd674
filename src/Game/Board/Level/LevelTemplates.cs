/*
 * Registers how the level and its tutorial are assembled from nodes; the tutorial's hand is drawn
 * just above the half-transparent skewer it carries.
 */
namespace Tavolix.Board;

static class LevelTemplates
{
    const int HandOrder = 900;

    [Template(BoardTemplates.Level)]
    static Level BuildLevel() => new Node("Level").Add<Level>();

    [Template(BoardTemplates.LevelTutorialHandler)]
    static LevelTutorialHandler BuildTutorial()
    {
        var handler = new Node("LevelTutorialHandler").Add<LevelTutorialHandler>();
        // Starts switched off; LevelTutorialHandler shows it once it has found a move.
        var hand = new Node("HandTutorial", handler.Node) { IsActive = false }.Add<HandTutorial>();
        hand.Group = hand.Node.Add<Group>();
        hand.SkewerMainRenderer = hand.Node.Stand().Add<Sprite>();
        hand.SkewerMainRenderer.SortingOrder = HandOrder;
        hand.SkewerMainRenderer.Alpha = 0.8f;
        hand.Node.ShowAt("board/hand", 0.35f, -0.9f).SortingOrder = HandOrder + 1;
        handler.HandTutorial = hand;
        return handler;
    }
}
