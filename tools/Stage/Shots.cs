using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Shell;
using Tavolix.UiFramework;

namespace Tavolix.Stage;

/// <summary>Pictures of single windows, screens and boards.</summary>
static class Shots
{
    public static void Take(string name, string file, Options options)
    {
        using var stage = new GameStage(options);
        if (Layer(name) is { } open)
        {
            stage.StartGame();
            open().Forget();
        }
        else
        {
            Template.Register(typeof(GameLaunch).Assembly);
            if (name == "Board" && LevelFiles.Chosen(options) is var (level, _)) BoardScene.Play(level);
            else Show(name);
        }
        stage.Hand.Seconds(options.Seconds);
        stage.Screen.Save(file);
    }

    static void Show(string name)
    {
        var shown = Template.Find(name).Create();
        if (shown.HasRect && shown.Get<Canvas>() is null) PutOnCanvas(shown);
    }

    /// <summary>Windows are named by their kind, and are opened over the running game.</summary>
    static Func<Task>? Layer(string name) => name switch
    {
        _ when name.StartsWith("Modal", StringComparison.Ordinal) => () => ModalContainer.Find("Modals").OpenAsync(name),
        _ when name.StartsWith("Screen", StringComparison.Ordinal) => () => GameManager.OpenScreen(name),
        _ when name.StartsWith("Activity", StringComparison.Ordinal) => () => ActivityContainer.Find("Activities").ShowAsync(name),
        _ => null,
    };

    static void PutOnCanvas(Node window)
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        window.SetParent(canvas, keepWorldPose: false);
    }

    public static void TakeAll(string folder, Options options)
    {
        Directory.CreateDirectory(folder);
        Template.Register(typeof(GameLaunch).Assembly);
        foreach (var template in Template.All.OrderBy(template => template.Name))
            Take(template.Name, Path.Combine(folder, template.Name + ".png"), options);
    }
}
