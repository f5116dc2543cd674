/*
 * Runs two games side by side in one process and checks that time, saves and logs of one do not
 * leak into the other.
 */
using R3;

namespace Tavolix;

public class TwoPlayersTests
{
    [Fact]
    public void Two_games_in_one_process_keep_their_saves_clocks_and_logs_apart()
    {
        using var ann = GameRun.AtLevel(30);
        var seen = new List<string>();
        Watch("ann").Forget();
        using var bob = GameRun.AtLevel(70);
        Watch("bob").Forget();
        // Bob's world was entered last, so this stops his clock alone: in the 90 frames below only
        // Ann's timer and tween can finish.
        Time.Scale = 0;
        Log.Error("only bob's");
        bob.ExpectError("only bob's");

        for (int frame = 0; frame < 90; frame++)
        {
            ann.Hand.Frames();
            bob.Hand.Frames();
        }
        Assert.Equal(["ann at 30"], seen);
        Time.Scale = 1;
        bob.Hand.Seconds(2);
        Assert.Equal(["ann at 30", "bob at 70"], seen);
        // Static instances follow the entered world, so Ann's level is readable only after this.
        ann.World.Enter();
        Assert.Equal(30, GameManager.Instance.Level.Value);

        async Task Watch(string name)
        {
            await Observable.Timer(TimeSpan.FromSeconds(1)).FirstAsync();
            _ = Tween.Run(0, 1, 0.1f, _ => { }, onDone: () => seen.Add($"{name} at {UserProfileDataSave.Instance.Level.Value}"));
        }
    }
}
