using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>The client of the maker's server, which keeps the world and country boards and the mail.</summary>
public sealed class OrvexServerApi : ServerClient<OrvexServerApi, WebRequest>
{
    public const long ProjectIdServerProduct = 12;

    PopupLoadingCtrl? cover;

    public long ProjectId => ProjectIdServerProduct;
    /// <inheritdoc cref="DeviceIdentity.Id"/>
    public string ProfileId => DeviceIdentity.Id;
    public bool Initialized { get; private set; }
    /// <summary>The address of a service that tells what it knows of the caller's address. None is set.</summary>
    public string UrlIPInfo { get; set; } = "";

    protected override string Path => "/orvex/api/res";
    protected override string TimeoutLine => "Request Timeout!";

    public override void SendWebRequest(WebRequest request)
    {
        ServerLogger.LogError($"OrvexServerApi : SendRequest {request.jsonRequest}");
        base.SendWebRequest(request);
    }

    public void SendGetIPInfo(WebRequest request) => QueueGet(request, UrlIPInfo);

    protected override void OnFirstRun() => Start().Forget();

    async Task Start()
    {
        await Wait.FrameEnd(Life);
        await Wait.FrameEnd(Life);
        StartPump().Forget();
        await Wait.FrameEnd(Life);
        Initialized = true;
    }

    protected override bool IsAwaited(WebRequest request) => request.showLoading;

    // A level must not be covered, so what the player waited for ends when one begins.
    protected override bool IsGivenUp(WebRequest request) => IsAwaited(request) && Shell.GameManager.Instance.InGame;

    /// <summary>One cover lies over all that the player waits for, from the frame in which they ask.</summary>
    protected override void OnFrameEnd()
    {
        base.OnFrameEnd();
        if (IsPlayerWaiting && cover.IsMissing())
        {
            cover = PopupManager.Ins.CreateInstance<PopupLoadingCtrl>();
            cover?.Open();
        }
        else if (!IsPlayerWaiting && !cover.IsMissing()) cover.Close();
    }

    protected override void OnEnded(WebRequest request, bool isSuccess)
    {
        if (!isSuccess && IsAwaited(request) && !IsGivenUp(request)) PopupManager.Ins.CreateInstance<PopupNetworkErrorCtrl>();
        ServerLogger.Log($"Response {(isSuccess ? "Success" : "Error")}: {request.jsonResponse}");
    }
}
