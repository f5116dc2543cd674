/*
 * Runs a list of calls, written as text, on three sample components of the backend. The
 * constructor connects the stage without starting the game and puts the servers' address into an
 * initializer node. Run then finds each method by reflection, converts its words to the parameter
 * types, and finishes one call before it begins the next. Samples are created on demand below the
 * same root and kept, so later calls meet the state that earlier ones left.
 */
using System.Globalization;
using System.Reflection;
using Tavolix.Engine;
using Tavolix.GameBackendModule;

namespace Tavolix.Stage;

/// <summary>Calls the public methods of the backend's samples by name, in a world that holds nothing else.</summary>
sealed class BackendSamples
{
    public const string Help = """
        Call methods of the REST backend's samples and print their log: "ExampleRegister; AddCoins 5; OnGameEnded 900, 12.5".
        They are those of GameBackendExample, GameFlowExample and ClanSystemExample
        """;

    /// <summary>
    /// DeclaredOnly leaves out what the samples inherit, and IsSpecialName drops property and event
    /// accessors, which reflection lists as methods too.
    /// </summary>
    static readonly MethodInfo[] methods = [.. new[] { typeof(GameBackendExample), typeof(GameFlowExample), typeof(ClanSystemExample) }
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        .Where(method => !method.IsSpecialName)];

    readonly GameStage stage;
    readonly Node root;
    readonly Dictionary<Type, Component> samples = [];

    public BackendSamples(GameStage stage)
    {
        this.stage = stage;
        stage.World.Enter();
        // The address is null when the options name no server and turn the built-in ones off.
        string address = stage.Finish(GameThread.Track(stage.Connect())) ?? throw new StageException("There are no servers");
        root = new Node(nameof(BackendSamples)).Add(new GameBackendInitializer { baseUrl = address }).Node;
    }

    public void Run(string calls)
    {
        const StringSplitOptions tidy = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        stage.World.Enter();
        // The first space parts the name from its values: "OnGameEnded 900, 12.5" gives the name
        // and "900, 12.5".
        foreach (string[] call in calls.Split(['\n', ';'], tidy).Select(line => line.Split(' ', 2)))
        {
            // The match is exact in case, and where a name occurs twice the first in the order of
            // the types wins.
            var method = Array.Find(methods, method => method.Name == call[0])
                ?? throw new UsageException($"No sample has {call[0]}. There are: {string.Join(", ", methods.Select(method => method.Name))}");
            var values = Values(method, call is [_, var text] ? text.Split(',', tidy) : []);
            // A method that returns no task counts as finished once Invoke returns.
            stage.Finish(method.Invoke(Sample(method.DeclaringType!), values) as Task ?? Task.CompletedTask);
        }
    }

    /// <summary>A sample starts when it is first called.</summary>
    Component Sample(Type type)
    {
        if (samples.TryGetValue(type, out var started)) return started;
        var sample = new Node(type.Name, root).Add((Component)Activator.CreateInstance(type)!);
        samples[type] = sample;
        // These frames pass before the first call reaches the new sample.
        stage.Hand.Frames(5);
        return sample;
    }

    static object[] Values(MethodInfo method, string[] words)
    {
        var parameters = method.GetParameters();
        // Made ahead because a wrong count and an unreadable value both end in it.
        var misuse = new UsageException($"{method.Name} wants ({string.Join(", ", parameters.Select(it => $"{it.ParameterType.Name} {it.Name}"))})");
        if (words.Length != parameters.Length) throw misuse;
        try { return [.. words.Zip(parameters, (word, it) => Convert.ChangeType(word, it.ParameterType, CultureInfo.InvariantCulture))]; }
        catch (Exception failure) when (failure is FormatException or OverflowException) { throw misuse; }
    }
}
