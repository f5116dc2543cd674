using System.Diagnostics.CodeAnalysis;

namespace Tavolix.UiFramework;

/// <summary>The layer of activities: one of each name at most, the latest in front.</summary>
public sealed class ActivityContainer : WindowContainer<ActivityContainer, IShowContainerCallbackReceiver<Activity>>
{
    readonly Dictionary<string, Activity> activities = [];
    readonly HashSet<string> arriving = [];

    /// <summary>The activities that are shown, by name.</summary>
    public IReadOnlyDictionary<string, Activity> Activities => activities;

    public bool TryGet<T>(string resourcePath, [NotNullWhen(true)] out T? activity) where T : Activity =>
        (activity = activities.GetValueOrDefault(resourcePath) as T) is not null;

    public bool TryGet(string resourcePath, out ViewRef<Activity> entry)
    {
        entry = activities.TryGetValue(resourcePath, out var activity) ? new(activity) : default;
        return activity is not null;
    }

    /// <summary>Registers an activity as shown, without any of its steps.</summary>
    public void Add(string resourcePath, Activity activity, PoolingPolicy poolingPolicy = PoolingPolicy.UseSettings)
    {
        ArgumentNullException.ThrowIfNull(resourcePath);
        if (activities.TryAdd(resourcePath, activity))
        {
            activity.ResourcePath = resourcePath;
            activity.PoolingPolicy = poolingPolicy;
            Node.AddChild(activity.Node);
        }
        else if (activities[resourcePath] != activity) Log.Warning($"Another Activity is existing for `{resourcePath}`");
    }

    /// <summary>Forgets an activity; its node stays.</summary>
    public bool Remove(string resourcePath) => activities.Remove(resourcePath ?? throw new ArgumentNullException(nameof(resourcePath)));

    public int GetChildIndex(Node child) => child.Parent == Node ? child.SiblingIndex : -1;

    /// <inheritdoc cref="ShowAsync(ViewOptions, Args)"/>
    public Task<T?> ShowAsync<T>(params Args args) where T : Activity => ShowAsyncInternal<T>(typeof(T).Name, args);

    public bool IsShown<T>() where T : Activity => activities.ContainsKey(typeof(T).Name);

    /// <inheritdoc cref="HideAsync(string, bool, Args)"/>
    public Task HideAsync<T>(bool playAnimation = true) where T : Activity => HideAsync(typeof(T).Name, playAnimation);

    /// <summary>Shows an activity and returns it; null when it is already shown or loading.</summary>
    public Task<Activity?> ShowAsync(ViewOptions options, params Args args) => ShowAsyncInternal<Activity>(options, args);

    async Task<T?> ShowAsyncInternal<T>(ViewOptions options, Args args) where T : Activity
    {
        // The name is taken from the request on: a second one must not slip in while the first is loading.
        string path = options.ResourcePath ?? throw new ArgumentNullException("resourcePath");
        if (activities.ContainsKey(path) || !arriving.Add(path))
        {
            Log.Warning($"Cannot transition because the {typeof(T).Name} at `{path}` is already showing.");
            return null;
        }

        T? activity = null;
        BeginTransition();
        try
        {
            activity = await GetViewAsync<T>(options);
            Add(path, activity, options.PoolingPolicy);
            options.OnLoaded?.Invoke(activity, args);
            await activity.AfterLoadAsync(args);
            if (options is ActivityOptions { SortingLayer: { } layer, OrderInLayer: { } order }) activity.Node.SortAt(layer, order);
            Tell(receiver => receiver.BeforeShow(activity, args));
            await activity.BeforeEnterAsync(push: true, args);
            await activity.EnterAsync(push: true, options.PlayAnimation, null);
            activity.AfterEnter(push: true, args);
            Tell(receiver => receiver.AfterShow(activity, args));
            return activity;
        }
        catch
        {
            activities.Remove(path);
            if (activity is not null) await LetGoAsync(activity, args);
            throw;
        }
        finally
        {
            arriving.Remove(path);
            EndTransition();
        }
    }

    /// <summary>Hides an activity. One that is still entering is hidden as soon as it has entered.</summary>
    public async Task HideAsync(string resourcePath, bool playAnimation = true, params Args args)
    {
        await Wait.While(() => arriving.Contains(resourcePath), Life);
        if (!activities.TryGetValue(resourcePath, out var activity) || activity.IsTransitioning)
        {
            Log.Error($"Cannot transition because there is no activity loaded on the stack by the resource path `{resourcePath}`");
            return;
        }

        BeginTransition();
        try
        {
            try
            {
                Tell(receiver => receiver.BeforeHide(activity, args));
                await activity.BeforeExitAsync(push: false, args);
                await activity.ExitAsync(push: false, playAnimation, null);
            }
            finally
            {
                // A failing step does not keep an activity that was told to go.
                activities.Remove(resourcePath);
            }
            activity.AfterExit(push: false, args);
            Tell(receiver => receiver.AfterHide(activity, args));
        }
        finally
        {
            await LetGoAsync(activity, args);
            EndTransition();
        }
    }

    /// <summary>Hides this very activity. Nothing happens when it has gone, or is on its way out.</summary>
    public async Task CloseAsync(Activity activity, bool playAnimation = true)
    {
        string path = activity.ResourcePath;
        await Wait.While(() => arriving.Contains(path), Life);
        if (activities.GetValueOrDefault(path) == activity && !activity.IsTransitioning) await HideAsync(path, playAnimation);
    }

    public async Task HideAllAsync(bool playAnimation = true)
    {
        var pool = Pool<List<string>>.Shared;
        var paths = pool.Rent();
        paths.AddRange(activities.Keys);
        foreach (string path in paths)
            if (activities.TryGetValue(path, out var activity)) await CloseAsync(activity, playAnimation);
        paths.Clear();
        pool.Return(paths);
    }
}
