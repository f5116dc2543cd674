/*
 * Switches between registered sheets, which stay loaded while hidden. Registering adopts a sheet
 * and yields the id that ShowAsync looks up; showing and hiding both run through ChangeAsync, with
 * either side absent. Receivers are told before and after each change, and a call during a running
 * change is logged and dropped.
 */
namespace Tavolix.UiFramework;

/// <summary>Holds pages that are registered once, and shows at most one of them. One change runs at a time.</summary>
public sealed class SheetContainer : ControlContainerBase<Sheet, ISheetContainerCallbackReceiver>
{
    public IReadOnlyDictionary<int, Sheet> Sheets => Loaded;
    /// <summary>Changes when both animations have finished.</summary>
    public Sheet? ActiveSheet { get; private set; }
    public int? ActiveSheetId => ActiveSheet?.Id;

    /// <summary>Loads a sheet from its template, leaves it inactive and returns its id.</summary>
    public async Task<int> RegisterAsync(ViewOptions options, params Args args) =>
        await RegisterAsync(await GetViewAsync<Sheet>(options), options.OnLoaded, args);

    /// <summary>The same for a sheet that the window's layout has built.</summary>
    public async Task<int> RegisterAsync(Sheet sheet, OnViewLoadedCallback? onLoaded = null, params Args args)
    {
        // A sheet built by the layout has not passed through GetViewAsync, so its settings and
        // parent are set here, before it is adopted.
        sheet.Settings = Settings;
        sheet.Node.SetParent(Node, keepWorldPose: false);
        sheet.SortAmongSiblings();
        await AdoptAsync(sheet, onLoaded, args);
        return sheet.Id;
    }

    /// <exception cref="KeyNotFoundException">No sheet has that id.</exception>
    public async Task ShowAsync(int sheetId, bool playAnimation = true, params Args args)
    {
        if (RefusesAsBusy()) return;
        if (ActiveSheetId == sheetId)
        {
            Log.Warning($"Cannot transition because the sheet {sheetId} is already active.");
            return;
        }
        // An unknown id throws here, before the transition begins, so nothing needs undoing. The
        // old sheet is captured because ActiveSheet has changed by the time AfterShow is told.
        var (enter, exit) = (Loaded[sheetId], ActiveSheet);
        await ChangeAsync(enter, exit, receiver => receiver.BeforeShow(enter, exit, args), playAnimation, args);
        Tell(receiver => receiver.AfterShow(enter, exit, args));
    }

    public async Task HideAsync(bool playAnimation = true, params Args args)
    {
        if (RefusesAsBusy()) return;
        if (ActiveSheet is not { } exit)
        {
            Log.Warning("Cannot transition because there is no active sheet.");
            return;
        }
        await ChangeAsync(null, exit, receiver => receiver.BeforeHide(exit, args), playAnimation, args);
        Tell(receiver => receiver.AfterHide(exit, args));
    }

    public override Task CleanupAsync(params Args args)
    {
        // Cleared first, so that ActiveSheet does not name a sheet that the base is cleaning up.
        ActiveSheet = null;
        return base.CleanupAsync(args);
    }

    /// <summary>
    /// A refused call ends normally after the log entry, so its caller sees no exception.
    /// </summary>
    bool RefusesAsBusy()
    {
        if (IsInTransition) Log.Error("Cannot transition because there is a sheet already in transition.");
        return IsInTransition;
    }

    /// <summary>
    /// The old sheet goes first in each pair of steps, and every step is awaited before the next.
    /// At least one of the two sheets is given.
    /// </summary>
    async Task ChangeAsync(Sheet? enter, Sheet? exit, Action<ISheetContainerCallbackReceiver> announce, bool playAnimation, Args args)
    {
        BeginTransition();
        try
        {
            Tell(announce);
            if (exit is not null) await exit.BeforeExitAsync(push: false, args);
            if (enter is not null) await enter.BeforeEnterAsync(push: true, args);
            if (exit is not null) await exit.ExitAsync(push: false, playAnimation, enter);
            if (enter is not null) await enter.EnterAsync(push: true, playAnimation, exit);
            // A cleanup may have released the sheet meanwhile.
            ActiveSheet = enter is null ? null : Loaded.GetValueOrDefault(enter.Id);
        }
        catch
        {
            // ActiveSheet has not been assigned yet, so the old sheet remains the active one, and
            // the new one is switched off again. The caller still gets the exception.
            exit?.Stay();
            enter?.Stay();
            enter?.Node.IsActive = false;
            throw;
        }
        finally { EndTransition(); }
        // Reached only on success and after EndTransition, so these last steps run outside the
        // transition. The container's receivers hear of the change after them.
        exit?.AfterExit(push: false, args);
        enter?.AfterEnter(push: true, args);
    }
}
