namespace Tavolix.Services;

/// <summary>One paid impression of an advert.</summary>
public sealed class ImpressionData(
    AdsMediationType mediation = default, string? type = null, string? source = null, string? unitName = null, string? format = null,
    double revenue = 0, string placement = "")
{
    public const string Currency = "USD";

    public readonly AdsMediationType ad_mediation = mediation;
    public readonly string? ad_type = type, ad_source = source, ad_unit_name = unitName, ad_format = format;
    public readonly double ad_revenue = revenue;
    public readonly string ad_currency = Currency, placement = placement;
}
