namespace Tavolix.Board;

/// <summary>A world with the game's own content and templates.</summary>
abstract class BoardWorld : EmptyWorld
{
    protected BoardWorld(IScreen? screen = null, int seed = 1, Random? chance = null) : base(null, ContentFolder.Find(), screen, seed)
    {
        AllowErrors("Cannot find any ModalContainer");  // there are no windows here for the board to open
        Template.Register(typeof(GameLaunch).Assembly);
        if (chance is not null) GameStaticData.Random = chance;
    }
}
