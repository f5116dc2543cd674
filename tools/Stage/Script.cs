/*
 * Turns the text of a script into steps and drives the stage with them in order. Run cuts the text
 * into lines, stores what stands between define and end, repeats stored steps by calling itself,
 * and passes the rest to Step. Step picks the action by the verb and the shape of its arguments.
 * Steps that look for something wait through Await, which lets the game run between looks.
 * Definitions and the picture count belong to the Script, so a later Run on the same one goes on
 * with them.
 */
using System.Globalization;
using Tavolix.Engine;
using Tavolix.PlayerState;

namespace Tavolix.Stage;

/// <summary>Plays a stage by a text, one step a line. Semicolons also part lines, for scripts on the command line.</summary>
sealed partial class Script(GameStage stage, TextWriter output)
{
    public const string Help = """
        tap NAME       presses a button that a pointer can reach within 5 seconds, and waits for windows to come to rest.
                       NAME is what `see` prints, or its caption; NAME#2 is the second of that name
        tap-all NAME   presses such a button for as long as there is one, and takes the rewards that it shows
        tap X Y | drag X Y X Y | press X Y | move X Y | release X Y | wheel STEPS
        type TEXT      into the text field that was tapped last
        key NAME       Back (or Escape), Enter, Backspace, Delete, Left, Right, Home, End, Tab,
                       SelectLeft, SelectRight, SelectHome, SelectEnd, SelectAll, Copy, Cut
        wait SECONDS
        skip HOURS     moves all clocks on
        win            the patient player wins the running level; ends when the win window is open
        lose           lets the running level run out; ends when a rescue is offered
        dismiss        closes each window that is open or opens by itself, and prints its name; ends when the home screen is calm
        ledger         prints the date, the level and what the player owns
        see [FILE]     prints the top window, the texts in sight and the buttons that can be pressed
        expect TEXT    fails unless `see` would print it
        absent TEXT    fails if `see` would print it
        until TEXT     waits up to 30 seconds until `see` would print it
        offline | online
        restart        closes the game and starts it on the same folder
        shot FILE.png
        define NAME    the steps up to `end` become the step NAME; NAME 3 takes it three times
        """;

    /// <summary>
    /// Both are in seconds. Await and Dismiss also count their time in steps of Glance, so a larger
    /// one makes their limits coarser.
    /// </summary>
    const double Glance = 0.2, TapPatience = 5;

    /// <summary>
    /// Looked up before the built-in verbs, so a definition with the name of one takes its place,
    /// unless the text after it is not a whole number.
    /// </summary>
    readonly Dictionary<string, string[]> defined = [];
    int pictures;

    Driver Hand => stage.Hand;

    /// <exception cref="StageException">Names the step that failed, and what was to be seen then.</exception>
    public void Run(string script) => Run([.. script.Split('\n').Where(line => !line.TrimStart().StartsWith('#'))
        .SelectMany(line => line.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))]);

    /// <summary>
    /// A stored step list comes back here outside the try below, so a failure in it names the inner
    /// step and is wrapped only once.
    /// </summary>
    void Run(string[] lines)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            // Cuts at the first space only, so the argument keeps its own: "expect Level 3 done"
            // gives "expect" and "Level 3 done". A verb alone gets an empty text.
            string[] parts = lines[i].Split(' ', 2, StringSplitOptions.TrimEntries);
            var (verb, text) = (parts[0], parts.ElementAtOrDefault(1) ?? "");
            // The first line that is exactly "end" closes the definition, so definitions do not
            // nest. Without one, the line is treated like any other step.
            if (verb == "define" && Array.IndexOf(lines, "end", i) is > 0 and var end)
            {
                defined[text] = lines[(i + 1)..end];
                i = end;
            }
            else if (defined.TryGetValue(verb, out var steps) && int.TryParse(text is "" ? "1" : text, out int times))
                while (times-- > 0) Run(steps);
            else
            {
                stage.World.Enter();
                try { Step(verb, text); }
                catch (StageException fault) { throw new StageException($"\"{lines[i]}\" failed: {fault.Message}. In sight:\n{stage.See()}"); }
                // Film turns a frame even when no film is made, so adding a verb here shifts the
                // timing of scripts that use it.
                if (verb is "tap" or "key" or "wait" or "win" or "lose" or "dismiss") Film(lines[i]);
            }
        }
    }

    void Step(string verb, string text)
    {
        // The order of the cases matters: "tap 10 20" is a position, while "tap Claim" has no
        // numbers and falls to the case by name. An empty text gives an empty array, which the
        // steps without arguments ask for, so "win 3" ends in the default.
        switch (verb, Numbers(text))
        {
            case ("tap", [var x, var y]): Hand.Tap(x, y); break;
            case ("tap", _) when text != "": Tap(text); break;
            case ("tap-all", _) when text != "": TapAll(text); break;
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
            case ("lose", []): Lose(); break;
            case ("dismiss", []): Dismiss(); break;
            case ("ledger", []): output.WriteLine(Ledger()); break;
            case ("see", []): output.WriteLine(stage.See()); break;
            case ("see", _): File.WriteAllText(text, $"{stage.See()}\n"); break;
            case ("expect", _) when text != "": Require(Sees(text), "it is not there"); break;
            case ("absent", _) when text != "": Require(!Sees(text), "it is there"); break;
            case ("until", _) when text != "": Await(() => Sees(text), GameStage.Limit, "it does not come"); break;
            case ("offline" or "online", []): stage.SetOnline(verb == "online"); break;
            case ("restart", []): stage.Restart(); break;
            case ("shot", _) when text != "": stage.Shot(text); break;
            default: throw new StageException("there is no such step");
        }
    }

    /// <summary>Null unless all words are numbers.</summary>
    static float[]? Numbers(string text)
    {
        // A word that is no number becomes NaN and fails the finite test below, as infinity does:
        // "10 x" gives null, but an empty text gives an empty array.
        float[] numbers = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : float.NaN)];
        return numbers.All(float.IsFinite) ? numbers : null;
    }

    static void Require(bool holds, string failure)
    {
        if (!holds) throw new StageException(failure);
    }

    /// <summary>
    /// Searches the printed form, so case matters, and the words and positions that the printing
    /// adds can match too.
    /// </summary>
    bool Sees(string text) => stage.See().ToString().Contains(text, StringComparison.Ordinal);

    void Send(Action<Input> report)
    {
        report(stage.World.Input);
        Hand.Frames();
    }

    void Press(string name)
    {
        // Lowered first, so that any spelling of Escape is found and becomes Back; the parse then
        // ignores case.
        Require(Enum.TryParse(name.ToLowerInvariant().Replace("escape", nameof(Key.Back)), ignoreCase: true, out Key key), "there is no such key");
        Send(input => input.KeyPressed(key));
        stage.Settle();
    }

    void Tap(string name)
    {
        int place = 1;
        // Places count from 1 in the order of the listed buttons. "Claim#2" seeks the second
        // Claim, while "#2" or "Claim#x" is kept whole as a name.
        if (name.Split('#') is [not "" and var bare, var number] && int.TryParse(number, out int given))
        {
            name = bare;
            place = given;
        }
        Pressable? button = null;
        // Each look stores what it found, so the tap below uses the position from the last look. A
        // place below 1 finds nothing and runs into the time limit.
        Await(() => (button = stage.See().Buttons.Where(button => button.AnswersTo(name)).ElementAtOrDefault(place - 1)) is not null,
            TapPatience, "no such button can be pressed");
        Hand.Tap(button!.At.X, button.At.Y);
        stage.Settle();
    }

    /// <summary>Looks now and then, since a look costs far more than a frame.</summary>
    void Await(Func<bool> condition, double seconds, string failure)
    {
        // The condition is tested before the time, so one that holds at once costs no frame, and
        // there is a last look when the time is up.
        for (double waited = 0; !condition(); waited += Glance)
        {
            Require(waited < seconds, failure);
            Hand.Seconds(Glance);
        }
    }

    /// <summary>Takes a frame with or without a film, so that filming does not change the run.</summary>
    void Film(string title)
    {
        // The number leads the file name with zeros in front, so pictures sort in the order taken
        // and equal titles do not overwrite each other.
        pictures++;
        string name = $"{pictures:0000} level {UserProfileDataSave.Instance.Level.Value} {string.Concat(title.Where(IsPlain))}.png";
        if (stage.Options.Film is { } folder) stage.Shot(Path.Combine(Directory.CreateDirectory(folder).FullName, name));
        else Hand.Frames();

        // Titles may be whole script lines, with characters that a file name cannot hold: "tap
        // Claim#2" becomes "tap Claim2".
        static bool IsPlain(char letter) => char.IsLetterOrDigit(letter) || letter == ' ';
    }
}
