namespace Tavolix.Board;

public class LevelFileTests
{
    [Fact]
    public void An_event_may_change_a_level_that_comes_from_a_file()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"));
        int heard = 0;
        FactoryManager.OnCreatLevelData += level =>
        {
            heard++;
            level.GrillDataArray = level.GrillDataArray[..1];
        };
        string file = LevelGlobalConfig.Instance.GetLevelConfig(1).levelDataTextAsset;
        Assert.Single(FactoryManager.Instance.CreateLevel(file)!.GrillArray);
        FactoryManager.Instance.CreateLevel(LevelSketch.Of("0 0 0"));
        Assert.Equal(1, heard);
    }
}
