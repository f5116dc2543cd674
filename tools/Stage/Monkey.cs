using System.Numerics;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.PlayerState;

namespace Tavolix.Stage;

/// <summary>
/// Finds what nobody has thought of: presses, drags and types in any order and at any moment, while the clock jumps, the servers
/// come and go and the game restarts. It prefers the buttons that it has pressed least, and so gets everywhere.
/// </summary>
sealed class Monkey(GameStage stage)
{
    const int StepsBetweenSearches = 150, StepsTold = 25;

    static readonly string[] words = ["Grill", "a", "", "  ", "7", "<b>{x}</b>", "'; drop", "Шашлык", "串🍢", new('W', 300)];
    static readonly double[] hours = [0.1, 0.5, 3, 9, 24, 24, 72, 24 * 7, 24 * 31];

    readonly Random chance = new(stage.Options.Seed);
    readonly Dictionary<string, int> presses = [];
    readonly List<string> story = [];

    /// <summary>How often each window or page was on top.</summary>
    public SortedDictionary<string, int> Reached { get; } = [];

    Driver Hand => stage.Hand;
    static GamePlayManager Level => GamePlayManager.Instance;
    static bool IsSorting => Level is { CurrentLevel: not null, LevelCompleted.Value: false } && Inspector.IsBoardInFront;

    /// <exception cref="StageException">Tells the first fault, the steps that led to it, and what was to be seen then.</exception>
    public void Play(int steps)
    {
        var inspector = new Inspector(stage);
        for (int step = 1; step <= steps; step++)
        {
            var sight = stage.See();
            foreach (var window in sight.Windows) Reached[window.Name] = Reached.GetValueOrDefault(window.Name) + 1;
            story.Add($"{step} [{sight.Windows.LastOrDefault()?.Name}] {Act(sight)}");
            // Mostly too short for a window to come or go.
            Hand.Frames(chance.Next(6) switch
            { 0 => chance.Next(3), 1 or 2 => chance.Next(20), 3 or 4 => chance.Next(20, 50), _ => chance.Next(150) });
            bool searches = step % StepsBetweenSearches == 0 || step == steps;
            if ((inspector.FindFault(sight) ?? (searches ? inspector.FindDeadEnd() : null)) is { } fault)
                throw new StageException($"{fault}\nAfter:\n{string.Join('\n', story.TakeLast(StepsTold))}\nIn sight:\n{stage.See()}");
        }
    }

    /// <returns>What was done.</returns>
    string Act(Sight sight) => chance.Next(200) switch
    {
        _ when stage.World.WantsToQuit => Restart(),
        < 1 => Restart(),
        < 4 => MoveClock(),
        < 9 => ChangeNetwork(),
        < 10 => LookAway(),
        < 11 => Pay(),
        < 18 => Send("Escape", input => input.KeyPressed(Key.Back)),
        < 24 => Tap(AnyPlace(), "anywhere"),
        < 30 => Drag(AnyPlace(), AnyPlace()),
        < 33 => Send("wheel", input => input.WheelTurned(chance.Next(-30, 10))),
        < 120 when IsSorting => Sort(),
        _ when sight.Buttons is [] => Tap(AnyPlace(), "anywhere"),
        < 170 => Press(sight),
        // The second press aims at what was there before the first: at the same button, or at another.
        < 185 => Press(sight, times: 2),
        < 195 => $"{Press(sight)}, at once {Press(sight)}",
        _ => $"{Press(sight)}, at once {Send("Escape", input => input.KeyPressed(Key.Back))}",
    };

    string Press(Sight sight, int times = 1)
    {
        string KeyOf(Pressable button) => $"{sight.Windows.LastOrDefault()?.Name} {button.Names[0]}";
        var button = sight.Buttons.MinBy(button => (presses.GetValueOrDefault(KeyOf(button)) + 1) * chance.NextDouble())!;
        presses[KeyOf(button)] = presses.GetValueOrDefault(KeyOf(button)) + 1;
        for (int i = 0; i < times; i++) Tap(button.At, "");
        return $"{(times > 1 ? "double " : "")}{button}{(stage.World.Pointer.Selected?.GetInParents<TextInput>() is not null ? Type() : "")}";
    }

    string Type()
    {
        string word = Any(words);
        Send(word, input => input.TextTyped(word));
        var key = Any([Key.Enter, Key.Backspace, Key.Home, Key.End, Key.SelectLeft, Key.SelectAll]);
        return Send($", type \"{word[..Math.Min(word.Length, 12)]}\" and {key}", input => input.KeyPressed(key));
    }

    /// <summary>Plays on the board. Random moves alone would hardly ever end a level, so some are good ones and some end it at once.</summary>
    string Sort()
    {
        bool isRunning = !Level.IsPauseGame && !Level.BlockInput;
        switch (chance.Next(20))
        {
            case < 2 when isRunning:
                GameGlobalEvent.OnWin?.Invoke();
                return "win";
            case 2 when isRunning:
                Level.RemainingTime.Value = Math.Min(Level.RemainingTime, 0.5f);
                Level.RemainingAdditionalTime.Value = 0;
                return "run out of time";
            case 3 when isRunning:
                Hand.Until(() => Level.LevelCompleted, 60);
                return "keep the guests waiting";
            case < 12 when !Level.BlockInput:
                for (int plans = chance.Next(1, 5); plans > 0 && IsSorting; plans--)
                    new LivePlayer(Hand, Level.CurrentLevel!, chance) { IsHasty = stage.Options.Haste }.Hurry();
                return "good moves";
            case < 14 when BoardButtons() is [_, ..] buttons: return Tap(Place(Any([.. buttons]).Node), "a button of the board");
            case < 17: return Tap(AnySlot(), "a slot");
            default: return Drag(AnySlot(), AnySlot());
        }

        Vector2 AnySlot() => Place(Any([.. Inspector.Slots]));
        Vector2 Place(Node node) => Hand.PixelsOf(node.Position);
    }

    List<Component> BoardButtons()
    {
        var all = new List<Component>();
        stage.World.Scene.GetAllInChildren(all);
        return all.FindAll(component => component is (GrillUnlockButton or SkipCharacterButton) and { IsRunning: true });
    }

    string Restart()
    {
        stage.Restart();
        return "restart";
    }

    string MoveClock()
    {
        var time = TimeSpan.FromHours(Any(hours));
        int way = chance.Next(5);
        if (way > 1) stage.Clock.Passed += time;
        else stage.Clock.Turned = way == 0 ? TimeSpan.Zero : time * Any([-1, 1]);
        return way > 1 ? $"{time} pass" : $"the device's clock is off by {stage.Clock.Turned}";
    }

    string ChangeNetwork()
    {
        int state = chance.Next(8);
        stage.SetOnline(state != 0);
        stage.AreServersDown = state == 1;
        Http.Shared.Lag = TimeSpan.FromSeconds(state switch { 2 or 3 => 0.4, 4 => 3, _ => 0 });
        return state switch { 0 => "offline", 1 => "the servers are down", _ => $"online with a lag of {Http.Shared.Lag}" };
    }

    string LookAway()
    {
        stage.World.SetFocus(false);
        stage.World.SetPaused(true);
        Hand.Frames(chance.Next(60));
        stage.World.SetPaused(false);
        stage.World.SetFocus(true);
        return "minimise and come back";
    }

    /// <summary>Changes what the player owns: some windows open only for the poor, and others only for the rich.</summary>
    string Pay()
    {
        int coins = Any([0, 50, 5000]), lives = Any([0, 1, 5]);
        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.Money, coins);
        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.Life, lives);
        return $"own {coins} coins and {lives} lives";
    }

    string Tap(Vector2 at, string what)
    {
        Hand.Press(at.X, at.Y);
        Hand.Release(at.X, at.Y);
        return $"tap {what} at {at:0}";
    }

    string Drag(Vector2 from, Vector2 to)
    {
        Hand.Drag(from, to, chance.Next(1, 12));
        return $"drag {from:0} to {to:0}";
    }

    string Send(string what, Action<Input> report)
    {
        report(stage.World.Input);
        Hand.Frames();
        return what;
    }

    Vector2 AnyPlace() => new(chance.Next(stage.Options.Width), chance.Next(stage.Options.Height));

    T Any<T>(T[] choices) => choices[chance.Next(choices.Length)];
}
