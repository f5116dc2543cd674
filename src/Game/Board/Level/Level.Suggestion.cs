/*
 * Runs the idle hint: DelaySuggestion takes down the present hint and restarts a six-second timer,
 * which ends in ActivateSuggestion. That picks one kind of hint and remembers its skewers or grill
 * in fields, so that DeactivateSuggestion can undo just those.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Board;

// Whoever has not touched the board for a while gets a hint: a set to make, a grill to open, or a booster.
public sealed partial class Level
{
    const float IdleSeconds = 6;

    readonly Skewer?[] suggestionSkewers = new Skewer?[3];
    TweenHandle suggestionHandle;
    Grill? lockGrill;

    public bool IsSuggestionActive { get; private set; }

    public void DelaySuggestion()
    {
        DeactivateSuggestion();
        suggestionHandle.Cancel();
        suggestionHandle = Tween.Run(0f, 1f, IdleSeconds, owner: this, onDone: ActivateSuggestion);
    }

    public void ActivateSuggestion()
    {
        IsSuggestionActive = true;
        int empty = GetEmptyGrillSlotCount();
        // With 0 free slots the set search is skipped, and the hint is a grill or Pack. With 1 or
        // 2 and no set found it is a grill or Swap. With 3 or more and no set, nothing is shown.
        if (empty > 0 && TryFindSuggestionSkewers(suggestionSkewers))
            foreach (var skewer in suggestionSkewers) skewer!.TryActivateSuggestion();
        else if (empty > 2) return;
        else if (TryFindSuggestionUnlockGrill(out lockGrill)) lockGrill.TryActivateSuggestionUnlock();
        else BoosterManager.Instance.ShowBoosterHint(empty > 0 ? BoosterType.Swap : BoosterType.Pack);
    }

    public void DeactivateSuggestion()
    {
        if (!IsSuggestionActive) return;
        // Entries may be null or already gone here.
        foreach (var skewer in suggestionSkewers)
            if (!skewer.IsMissing()) skewer.TryDeactivateSuggestion();
        Array.Clear(suggestionSkewers);
        if (!lockGrill.IsMissing()) lockGrill.TryDeactivateSuggestionUnlock();
        lockGrill = null;
        ScreenInGameContext.Events.HideBoosterHint?.Invoke();
        IsSuggestionActive = false;
    }

    public bool TryFindSuggestionUnlockGrill([NotNullWhen(true)] out Grill? lockGrill)
    {
        lockGrill = Array.Find(GrillArray, static grill => grill.GrillState == GrillState.LockByAds);
        return lockGrill is not null;
    }
}
