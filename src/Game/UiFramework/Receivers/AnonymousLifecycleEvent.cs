/*
 * Turns loose delegates into receivers that can be registered on a window. The base class holds
 * what both kinds share: the lists for initializing and cleaning up, and the helpers that build
 * and run such lists. The two sealed classes add the steps of pushing and popping, or those of
 * entering and exiting. Steps that return a task are kept in public lists and awaited, while the
 * Did steps are events that are simply raised. Constructor arguments become the first entries, and
 * callers may add more afterwards.
 */
namespace Tavolix.UiFramework;

/// <summary>A lifecycle step that the window waits for.</summary>
public delegate Task LifecycleStep(Args args);

/// <summary>A lifecycle receiver made of delegates. The functions of one list run one after another.</summary>
public abstract class AnonymousLifecycleEvent(LifecycleStep? initialize, LifecycleStep? onCleanup)
{
    public List<LifecycleStep> OnInitialize { get; } = ListOf(initialize);
    public List<LifecycleStep> OnCleanup { get; } = ListOf(onCleanup);

    public Task Initialize(Args args) => Run(OnInitialize, args);
    public Task Cleanup(Args args) => Run(OnCleanup, args);

    /// <summary>
    /// A missing delegate gives an empty list, not a list with a null in it, so Run can call what
    /// it finds without a check.
    /// </summary>
    private protected static List<LifecycleStep> ListOf(LifecycleStep? step) => step is null ? [] : [step];

    private protected static async Task Run(List<LifecycleStep> steps, Args args)
    {
        // A step that fails keeps the later ones from running. Because Count is read anew each
        // round, a step may append to the list that is running: with two steps, a third added by
        // the first still gets its turn, where a foreach would throw.
        for (int i = 0; i < steps.Count; i++) await steps[i](args);
    }
}

/// <summary>A lifecycle receiver of delegates, for modals and screens.</summary>
public sealed class AnonymousStackLifecycleEvent(LifecycleStep? initialize = null,
    LifecycleStep? onWillPushEnter = null, Action<Args>? onDidPushEnter = null,
    LifecycleStep? onWillPushExit = null, Action<Args>? onDidPushExit = null,
    LifecycleStep? onWillPopEnter = null, Action<Args>? onDidPopEnter = null,
    LifecycleStep? onWillPopExit = null, Action<Args>? onDidPopExit = null,
    LifecycleStep? onCleanup = null) : AnonymousLifecycleEvent(initialize, onCleanup), IStackLifecycleEvent
{
    public List<LifecycleStep> OnWillPushEnter { get; } = ListOf(onWillPushEnter);
    public List<LifecycleStep> OnWillPushExit { get; } = ListOf(onWillPushExit);
    public List<LifecycleStep> OnWillPopEnter { get; } = ListOf(onWillPopEnter);
    public List<LifecycleStep> OnWillPopExit { get; } = ListOf(onWillPopExit);
    /// <summary>
    /// A null argument starts the event without handlers, which is why the Did methods raise it
    /// with a null check. Handlers return no task, so nothing here waits for work that they start.
    /// </summary>
    public event Action<Args>? OnDidPushEnter = onDidPushEnter, OnDidPushExit = onDidPushExit;
    public event Action<Args>? OnDidPopEnter = onDidPopEnter, OnDidPopExit = onDidPopExit;

    public Task WillPushEnter(Args args) => Run(OnWillPushEnter, args);
    public Task WillPushExit(Args args) => Run(OnWillPushExit, args);
    public Task WillPopEnter(Args args) => Run(OnWillPopEnter, args);
    public Task WillPopExit(Args args) => Run(OnWillPopExit, args);
    public void DidPushEnter(Args args) => OnDidPushEnter?.Invoke(args);
    public void DidPushExit(Args args) => OnDidPushExit?.Invoke(args);
    public void DidPopEnter(Args args) => OnDidPopEnter?.Invoke(args);
    public void DidPopExit(Args args) => OnDidPopExit?.Invoke(args);
}

/// <summary>A lifecycle receiver of delegates, for activities, controls and sheets.</summary>
public sealed class AnonymousActivityLifecycleEvent(LifecycleStep? initialize = null,
    LifecycleStep? onWillEnter = null, Action<Args>? onDidEnter = null, LifecycleStep? onWillExit = null, Action<Args>? onDidExit = null,
    LifecycleStep? onCleanup = null) : AnonymousLifecycleEvent(initialize, onCleanup), IActivityLifecycleEvent
{
    public List<LifecycleStep> OnWillEnter { get; } = ListOf(onWillEnter);
    public List<LifecycleStep> OnWillExit { get; } = ListOf(onWillExit);
    public event Action<Args>? OnDidEnter = onDidEnter, OnDidExit = onDidExit;

    public Task WillEnter(Args args) => Run(OnWillEnter, args);
    public Task WillExit(Args args) => Run(OnWillExit, args);
    public void DidEnter(Args args) => OnDidEnter?.Invoke(args);
    public void DidExit(Args args) => OnDidExit?.Invoke(args);
}
