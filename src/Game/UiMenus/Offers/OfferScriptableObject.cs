using System.Text.Json.Serialization;

namespace Tavolix.UiMenus;

/// <summary>A package that is offered to the player alone, for a while.</summary>
public sealed class OfferScriptableObject
{
    public string OfferName = "";
    public PackageName PackageName;
    /// <summary>The window that shows it.</summary>
    public string OfferModal = "";
    public int DurationInHours;
    /// <summary>The offers that may follow this one. The first valid one does.</summary>
    public OfferNext[] OfferNext = [];
}

public sealed class OfferNext
{
    public string OfferName = "";
    public IOfferCondition[] Condition = [];

    [JsonIgnore] public OfferScriptableObject? OfferScriptableObject => OfferManager.Instance.GetCurrentOffer(OfferName);

    public bool IsValid() => Condition.All(condition => condition.IsValid());
}

[JsonDerivedType(typeof(DelayTimeCondition), nameof(DelayTimeCondition))]
[JsonDerivedType(typeof(LastOfferSuccessCondition), nameof(LastOfferSuccessCondition))]
public interface IOfferCondition
{
    bool IsValid();
}

/// <summary>Holds once so many hours have passed since the previous offer ended.</summary>
public sealed class DelayTimeCondition : IOfferCondition
{
    public int DelayInHours;

    public bool IsValid() => OfferManager.Instance.EndOfferDateTime.AddHours(DelayInHours) <= DateTimeManager.UtcNow;
}

/// <summary>Holds if the previous offer was bought, or if it was not.</summary>
public sealed class LastOfferSuccessCondition : IOfferCondition
{
    public bool IsLastOfferSuccess;

    public bool IsValid() => IsLastOfferSuccess == OfferManager.Instance.IsLastOfferSuccess;
}
