using System.Text.RegularExpressions;

namespace Tavolix.UiFramework;

/// <summary>A window's own animations, chosen by the kind of transition and by the other window that takes part.</summary>
public sealed class TransitionAnimationContainer
{
    sealed record TransitionAnimation(WindowTransition Transition, ITransitionAnimation Animation, Regex? Partner)
    {
        public bool IsValid(string? partnerIdentifier) =>
            Partner is null || !string.IsNullOrEmpty(partnerIdentifier) && Partner.IsMatch(partnerIdentifier);
    }

    readonly List<TransitionAnimation> entries = [];

    /// <param name="transition">Windows that only come and go do so by PushEnter and PopExit.</param>
    /// <param name="partnerIdentifierRegex">Must be found in the partner's identifier. Empty takes any partner, or none.</param>
    public void Add(WindowTransition transition, ITransitionAnimation animation, string partnerIdentifierRegex = "") =>
        entries.Add(new(transition, animation, partnerIdentifierRegex.Length == 0 ? null : new Regex(partnerIdentifierRegex)));

    /// <summary>The first entry that fits, if any.</summary>
    public ITransitionAnimation? GetAnimation(WindowTransition transition, string? partnerIdentifier) =>
        entries.Find(entry => entry.Transition == transition && entry.IsValid(partnerIdentifier))?.Animation;
}
