namespace Tavolix.Board;

/// <summary>Everything that a level needs around it: the street and the managers that hear what the board says.</summary>
public static class BoardScene
{
    [Template("Board")]
    static Node Build()
    {
        var board = new Node("Board");
        board.Add<FactoryManager>();
        board.Add<CameraManager>();
        board.Add<InputManager>();
        board.Add<BoosterManager>();
        board.Add<DeliveryManager>();
        board.Add<GamePlayManager>();
        board.Add<VisualEffectManager>();
        Template.Find("Street").Create(board);
        return board;
    }

    /// <summary>Plays a level in the present world without menus. The clock starts with the first touch.</summary>
    public static Level Play(LevelData level, float seconds = 600)
    {
        if (World.Current.Find<GamePlayManager>() is null) Template.Find("Board").Create();
        GameManager.Instance.InGame.Value = true;
        GamePlayManager.Instance.InitLevel(new LevelConfig { time = seconds }, level);
        return GamePlayManager.Instance.CurrentLevel!;
    }
}
