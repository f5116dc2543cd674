using System.Numerics;

namespace Tavolix.Board;

static class LevelTemplates
{
    const int HandOrder = 900;

    [Template("Level")]
    static Level BuildLevel() => new Node("Level").Add<Level>();

    [Template("LevelTutorialHandler")]
    static LevelTutorialHandler BuildTutorial()
    {
        var handler = new Node("LevelTutorialHandler").Add<LevelTutorialHandler>();
        var hand = new Node("HandTutorial", handler.Node) { IsActive = false }.Add<HandTutorial>();
        hand.Group = hand.Node.Add<Group>();
        hand.SkewerMainRenderer = AddSprite("Skewer", HandOrder, Vector3.Zero);
        hand.SkewerMainRenderer.Alpha = 0.8f;
        AddSprite("Hand", HandOrder + 1, new Vector3(0.35f, -0.9f, 0)).Picture = World.Current.Assets.Picture("board/hand");
        handler.HandTutorial = hand;
        return handler;

        Sprite AddSprite(string name, int order, Vector3 position)
        {
            var sprite = new Node(name, hand.Node) { LocalPosition = position }.Add<Sprite>();
            sprite.SortingOrder = order;
            return sprite;
        }
    }
}
