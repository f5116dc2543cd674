/*
 * Shows that a handler hears the event only between being added and being removed, and that
 * handlers still attached are dropped when their world ends.
 */
namespace Tavolix.Foundation;

public class GameGlobalEventTests
{
    [Fact]
    public void Handlers_come_go_and_end_with_their_world()
    {
        int won = 0;
        void Win() => won++;
        using (new EmptyWorld())
        {
            GameGlobalEvent.OnWin += Win;
            GameGlobalEvent.OnWin?.Invoke();
            GameGlobalEvent.OnWin -= Win;
            GameGlobalEvent.OnWin?.Invoke();
            GameGlobalEvent.OnWin += Win;
        }
        // Win was still attached when the first world closed, so a second win here would mean it
        // had leaked into the next one.
        using (new EmptyWorld()) GameGlobalEvent.OnWin?.Invoke();

        Assert.Equal(1, won);
    }
}
