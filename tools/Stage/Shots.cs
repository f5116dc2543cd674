/*
 * Takes one picture of a template in a stage made for it alone. A window is opened through the
 * Gallery, the board is played with the chosen level if there is one, and other templates are
 * created by Show.
 */
using Tavolix.Board;
using Tavolix.Engine;

namespace Tavolix.Stage;

/// <summary>Pictures of single windows, boards and other templates.</summary>
static class Shots
{
    public static void Take(string name, string file, Options options)
    {
        bool isWindow = Gallery.Windows.Contains(name);
        if (!Template.Exists(name))
            throw new StageException($"There is no template named {name}. The windows are {string.Join(", ", Gallery.Windows)}");
        using var stage = new GameStage(isWindow ? Gallery.OptionsFor(name, options) : options);
        if (isWindow) new Gallery(stage, name).Open();
        else
        {
            if (name == "Board" && LevelFiles.Chosen(options) is var (level, _)) BoardScene.Play(level);
            else Show(name);
            stage.Hand.Seconds(options.Seconds);
        }
        stage.Shot(file);
    }

    static void Show(string name)
    {
        var shown = Template.Find(name).Create();
        // Only a template with a rectangle and no canvas of its own needs the one built below.
        if (!shown.HasRect || shown.Get<Canvas>() is not null) return;
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        shown.SetParent(canvas, keepWorldPose: false);
    }
}
