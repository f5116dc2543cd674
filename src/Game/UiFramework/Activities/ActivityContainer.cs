namespace Tavolix.UiFramework;

/// <summary>The layer of activities: one of each name at most, the latest in front.</summary>
public sealed class ActivityContainer : WindowContainer<ActivityContainer>
{
    readonly Dictionary<string, Activity> activities = [];
    readonly HashSet<string> arriving = [];

    /// <summary>Those shown now, by name.</summary>
    public IReadOnlyDictionary<string, Activity> Activities => activities;

    /// <summary>Hear of the activity that comes or goes.</summary>
    public event Action<Activity, Args>? BeforeShow, AfterShow, BeforeHide, AfterHide;

    /// <inheritdoc cref="ShowAsync(ViewOptions, Args)"/>
    public async Task<T?> ShowAsync<T>(params Args args) where T : Activity => (T?)await ShowAsync(typeof(T).Name, args);

    /// <inheritdoc cref="HideAsync(string, bool, Args)"/>
    public Task HideAsync<T>(bool playAnimation = true) where T : Activity => HideAsync(typeof(T).Name, playAnimation);

    /// <summary>The activity, shown; or nothing when it was there already or on its way.</summary>
    public async Task<Activity?> ShowAsync(ViewOptions options, params Args args)
    {
        // The name is taken from the request on: a second one must not slip in while the first is loading.
        string path = options.ResourcePath;
        if (activities.ContainsKey(path) || !arriving.Add(path))
        {
            Log.Warning($"Cannot transition because the {nameof(Activity)} at `{path}` is already showing.");
            return null;
        }

        Activity? activity = null;
        BeginTransition();
        try
        {
            activity = await GetViewAsync<Activity>(options);
            activities.Add(path, activity);
            options.OnLoaded?.Invoke(activity, args);
            await activity.AfterLoadAsync(args);
            BeforeShow?.Invoke(activity, args);
            await activity.BeforeAsync(WindowTransition.PushEnter, args);
            await activity.PlayAsync(WindowTransition.PushEnter, options.PlayAnimation, null);
            activity.After(WindowTransition.PushEnter, args);
            AfterShow?.Invoke(activity, args);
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

    /// <summary>One that is still on its way is hidden as soon as it has come.</summary>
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
                BeforeHide?.Invoke(activity, args);
                await activity.BeforeAsync(WindowTransition.PopExit, args);
                await activity.PlayAsync(WindowTransition.PopExit, playAnimation, null);
            }
            finally
            {
                // A failing step does not keep an activity that was told to go.
                activities.Remove(resourcePath);
            }
            activity.After(WindowTransition.PopExit, args);
            AfterHide?.Invoke(activity, args);
        }
        finally
        {
            await LetGoAsync(activity, args);
            EndTransition();
        }
    }

    public async Task HideAllAsync(bool playAnimation = true)
    {
        using var paths = new PooledList<string>(activities.Keys);
        foreach (string path in paths) await HideAsync(path, playAnimation);
    }
}
