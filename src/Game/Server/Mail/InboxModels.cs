using System.Text.Json.Serialization;

namespace Tavolix.Server;

/// <summary>One mail.</summary>
public sealed class OrvexInboxModel
{
    /// <summary>The mail's own id, the sender's and the receiver's.</summary>
    public string _id = "", id = "", tId = "";
    /// <summary>The sender's name and avatar.</summary>
    public string name = "";
    public int ava;
    public string title = "";
    /// <summary>May carry tags for size and colour.</summary>
    public string content = "";
    /// <summary>A link that comes with it.</summary>
    public string lkA = "";
    /// <summary>Kinds and amounts of what is attached. The game grants none of it.</summary>
    public List<long> itsT = [], itsA = [];
    public bool read, clm;
    /// <summary>Sent to everybody, and not the player's to delete.</summary>
    public bool glb;
    /// <summary>Unix time in milliseconds.</summary>
    public long time;
}

public sealed record OrvexCountNewInboxRequestModel(string id) : OrvexRequestModel("countNewInbox", id);

public sealed record OrvexFetchInboxRequestModel(string command, string id) : OrvexRequestModel(command, id);

public sealed record OrvexActionInboxRequestModel(string command, string id, [property: JsonPropertyName("_id")] string mailId, bool glb)
    : OrvexRequestModel(command, id);

public sealed record OrvexSendInboxRequestModel(
    string id, string name, int ava, string tId, string title, string content, int[] itsT, int[] itsA, string lkA)
    : OrvexRequestModel("sendInbox", id);

public sealed class OrvexCountNewInboxResponseModel : OrvexResponseModel<OrvexCountNewInboxResponseDataModel>;

public sealed class OrvexCountNewInboxResponseDataModel
{
    public int count;
}

public sealed class OrvexFetchInboxResponseModel : OrvexResponseModel<OrvexFetchInboxResponseDataModel>;

public sealed class OrvexFetchInboxResponseDataModel
{
    public List<OrvexInboxModel> arr = [];
}
