using Tavolix.Engine;
using Tavolix.Shell;

namespace Tavolix.Stage;

/// <summary>Pictures of single windows, screens and boards.</summary>
static class Shots
{
    public static void Take(string name, string file, Options options)
    {
        using var stage = new GameStage(options);
        GameLaunch.Start();
        var shown = Template.Find(name).Create();
        if (shown.HasRect && shown.Get<Canvas>() is null) PutOnCanvas(shown);
        stage.Hand.Seconds(options.Seconds);
        stage.Screen.Save(file);
    }

    static void PutOnCanvas(Node window)
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>().FollowsCamera = true;
        window.SetParent(canvas, keepWorldPose: false);
    }

    public static void TakeAll(string folder, Options options)
    {
        Directory.CreateDirectory(folder);
        foreach (var template in Template.All.OrderBy(template => template.Name))
            Take(template.Name, Path.Combine(folder, template.Name + ".png"), options);
    }
}
