using System.Text.Json.Serialization;

namespace Tavolix.Server;

/// <summary>What every request to the maker's server begins with.</summary>
/// <param name="id">The player whom it concerns.</param>
public record OrvexRequestModel([property: JsonPropertyOrder(-3)] string command, [property: JsonPropertyOrder(-1)] string id)
{
    [JsonPropertyOrder(-2)] public long pjId => OrvexServerApi.ProjectIdServerProduct;
}

/// <summary>What every reply of the maker's server holds.</summary>
public class OrvexResponseModel<TData> where TData : class
{
    /// <summary>0 is success.</summary>
    public int status = ServerJson.NoStatus;
    public TData? data;
}

public sealed class OrvexResponseModel : OrvexResponseModel<OrvexResponseDataModel>;

public sealed class OrvexResponseDataModel
{
    public string message = "";
}

/// <summary>What every reply of this game's own server holds.</summary>
public class ProjectResponseModel<TData> where TData : class
{
    /// <summary>0 is success. Some commands send it as a text.</summary>
    public int stt = ServerJson.NoStatus;
    public TData? d;
}
