namespace Tavolix.Engine;

/// <summary>A running scene load: its pictures load first, then it waits at 0.9 until it may activate.</summary>
public sealed class SceneLoad(Template scene)
{
    public float Progress { get; internal set; }
    public bool MayActivate { get; set; } = true;
    public bool IsDone { get; internal set; }
    public Template Scene => scene;
}

public sealed partial class World
{
    /// <summary>Replaces the scene. All that stands in the old one goes; <see cref="Persistent"/> stays.</summary>
    public SceneLoad LoadScene(string name, params string[] atlases)
    {
        var load = new SceneLoad(Template.Find(name));
        Run(load, atlases).Forget();
        return load;
    }

    async Task Run(SceneLoad load, string[] atlases)
    {
        long begun = FrameCount;
        var loads = Array.ConvertAll(atlases, Assets.LoadPictures);
        for (int i = 0; i < atlases.Length; i++)
        {
            await loads[i].Task;
            load.Progress = 0.9f * (i + 1) / atlases.Length;
        }
        load.Progress = 0.9f;
        await Wait.Until(() => FrameCount > begun && load.MayActivate);
        var old = Scene;
        Scene = new Node(load.Scene.Name, this, null);
        DefaultParent = Scene;
        old.DestroyNow();
        load.Scene.Create(Scene);
        load.Progress = 1;
        load.IsDone = true;
    }
}
