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
    /// <summary>What may follow; the first that is valid does.</summary>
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

/// <summary>So long after the offer before has ended.</summary>
public sealed class DelayTimeCondition : IOfferCondition
{
    public int DelayInHours;

    public bool IsValid() => OfferManager.Instance.EndOfferDateTime.AddHours(DelayInHours) <= DateTimeManager.UtcNow;
}

/// <summary>The offer before was bought, or was not.</summary>
public sealed class LastOfferSuccessCondition : IOfferCondition
{
    public bool IsLastOfferSuccess;

    public bool IsValid() => IsLastOfferSuccess == OfferManager.Instance.IsLastOfferSuccess;
}
