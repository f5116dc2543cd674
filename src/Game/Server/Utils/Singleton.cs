namespace Tavolix.Server.Utils;

/// <summary>Base of the server features' managers. The first one created counts; a later one takes its object away again.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    static readonly PerWorld<T?> first = new(() => null);

    /// <summary>Missing until one has been created.</summary>
    public static T? Instance => first.Value.IsMissing() ? null : first.Value;

    /// <summary>The same, but made when there is none. One that is made here stays when another scene is loaded.</summary>
    public static T Ins => Instance ?? new Node($"{typeof(T).FullName} (Singleton)", World.Current.Persistent).Add<T>();

    protected override void OnCreated()
    {
        if (Instance is null) first.Value = (T)this;
        else
        {
            IsEnabled = false;
            Node.Destroy();
        }
    }
}
