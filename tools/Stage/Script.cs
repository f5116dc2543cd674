using System.Globalization;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.UiFramework;
using Tavolix.UiLevel;

namespace Tavolix.Stage;

/// <summary>Plays a stage by a text, one step a line. Semicolons also part lines, for scripts on the command line.</summary>
sealed class Script(GameStage stage, TextWriter output)
{
    public const string Help = """
        tap NAME       presses a button that a pointer could press now, and waits for windows to come to rest.
                       NAME is what `see` prints, or its caption; NAME#2 is the second of that name
        tap X Y | drag X Y X Y | press X Y | move X Y | release X Y | wheel STEPS
        type TEXT      into the text field that was tapped last
        key NAME       Back (or Escape), Enter, Backspace, Delete, Left, Right, Home, End, Tab
        wait SECONDS
        skip HOURS     moves all clocks on
        win            the patient player wins the running level; ends when the win window is open
        see            prints the top window, the texts in sight and the buttons that can be pressed
        expect TEXT    fails unless `see` would print it
        absent TEXT    fails if `see` would print it
        until TEXT     waits up to 30 seconds until `see` would print it
        offline | online
        restart        closes the game and starts it on the same folder
        shot FILE.png
        """;

    Driver Hand => stage.Hand;

    /// <exception cref="StageException">Names the step that failed, and what was to be seen then.</exception>
    public void Run(string script)
    {
        foreach (string line in script.Split(['\n', ';'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line.StartsWith('#')) continue;
            stage.World.Enter();
            string[] parts = line.Split(' ', 2, StringSplitOptions.TrimEntries);
            try { Step(parts[0], parts.ElementAtOrDefault(1) ?? ""); }
            catch (StageException fault) { throw new StageException($"\"{line}\" failed: {fault.Message}. In sight:\n{stage.See()}"); }
        }
    }

    void Step(string verb, string text)
    {
        switch (verb, Numbers(text))
        {
            case ("tap", [var x, var y]): Hand.Tap(x, y); break;
            case ("tap", _) when text != "": Tap(text); break;
            case ("drag", [var x, var y, var toX, var toY]): Hand.Drag(new(x, y), new(toX, toY)); break;
            case ("press", [var x, var y]): Hand.Press(x, y); break;
            case ("move", [var x, var y]): Send(input => input.PointerMoved(x, y)); break;
            case ("release", [var x, var y]): Hand.Release(x, y); break;
            case ("wheel", [var steps]): Send(input => input.WheelTurned(steps)); break;
            case ("type", _): Send(input => input.TextTyped(text)); break;
            case ("key", _): Press(text); break;
            case ("wait", [var seconds]): Hand.Seconds(seconds); break;
            case ("skip", [var hours]): stage.Skip(TimeSpan.FromHours(hours)); break;
            case ("win", []): Win(); break;
            case ("see", []): output.WriteLine(stage.See()); break;
            case ("expect", _) when text != "": Require(Sees(text), "it is not there"); break;
            case ("absent", _) when text != "": Require(!Sees(text), "it is there"); break;
            case ("until", _) when text != "": Until(text); break;
            case ("offline" or "online", []): stage.SetOnline(verb == "online"); break;
            case ("restart", []): stage.Restart(); break;
            case ("shot", _) when text != "": stage.Shot(text); break;
            default: throw new StageException("there is no such step");
        }
    }

    /// <summary>Null unless all words are numbers.</summary>
    static float[]? Numbers(string text)
    {
        float[] numbers = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : float.NaN)];
        return numbers.All(float.IsFinite) ? numbers : null;
    }

    static void Require(bool holds, string failure)
    {
        if (!holds) throw new StageException(failure);
    }

    bool Sees(string text) => stage.See().ToString().Contains(text, StringComparison.Ordinal);

    void Send(Action<Input> report)
    {
        report(stage.World.Input);
        Hand.Frames();
    }

    void Press(string name)
    {
        Require(Enum.TryParse(name.ToLowerInvariant().Replace("escape", nameof(Key.Back)), ignoreCase: true, out Key key), "there is no such key");
        Send(input => input.KeyPressed(key));
        stage.Settle();
    }

    void Tap(string name)
    {
        int place = 1;
        if (name.Split('#') is [not "" and var bare, var number] && int.TryParse(number, out int given)) (name, place) = (bare, given);
        var button = stage.See().Buttons.Where(button => button.AnswersTo(name)).ElementAtOrDefault(place - 1)
            ?? throw new StageException("no such button can be pressed");
        Hand.Tap(button.At.X, button.At.Y);
        stage.Settle();
    }

    void Until(string text)
    {
        const double Glance = 0.2;
        for (double waited = 0; !Sees(text); waited += Glance)
        {
            Require(waited < GameStage.Limit, "it does not come");
            Hand.Seconds(Glance);
        }
    }

    void Win()
    {
        var modals = ModalContainer.Find("Modals");
        stage.Settle();
        Hand.Seconds(1);
        // What the level introduces is read first.
        while (modals.Current is ModalNewObject) Tap(nameof(ModalNewObjectContext.UIView.ClaimBtn));
        if (GamePlayManager.Instance is not { CurrentLevel: { } board, LevelCompleted.Value: false }) throw new StageException("no level is running");

        bool isWon = false;
        void Won() => isWon = true;
        GameGlobalEvent.OnLevelComplete += Won;
        var player = new LivePlayer(Hand, board, new Random(stage.Options.Seed));
        player.Play();
        GameGlobalEvent.OnLevelComplete -= Won;
        Require(isWon, $"the level was lost{(player.GaveUp == "" ? "" : $" ({player.GaveUp})")}");
        stage.Await(() => modals.Modals.Any(modal => modal is ModalWin), "the win window does not come");
        stage.Settle();
    }
}
