namespace Tavolix.Server;

/// <summary>
/// The queue in front of a game server. Requests go out in order, one at a time, at the end of a frame; none is repeated, and
/// none can be taken back. Replies are not looked into: a refusal by the server is a success here.
/// </summary>
public abstract class ServerClient<TSelf, TRequest> : Utils.Singleton<TSelf>
    where TSelf : ServerClient<TSelf, TRequest>, new() where TRequest : ServerRequest, new()
{
    public const string RequestHeaderMethodPost = "POST", RequestHeaderContentTypeName = "Content-Type",
        RequestHeaderContentTypeValue = "application/json";
    const string Aborted = "Request aborted", NoServer = "There is no server";

    readonly List<Exchange> queueRequest = [], inFlight = [];
    bool isPumping;

    /// <summary>In seconds of game time, which stands still with the game.</summary>
    public float serverTimeout { get; set; } = 10;
    public ServerType serverType => ServerType.ServerProduct;

    /// <summary>Missing in a run without servers, in which every request fails at once.</summary>
    protected string? Host { get; private set; }
    protected abstract string Path { get; }
    protected abstract string TimeoutLine { get; }
    protected bool IsPlayerWaiting => HasAwaited(queueRequest) || HasAwaited(inFlight);
    bool WaitServerResponse => inFlight.Count > 0;

    public virtual void SendWebRequest(TRequest request) => queueRequest.Add(new(request, Path, IsPost: true));

    /// <summary>Queues a request record. Each action is given the text that came back for this very request.</summary>
    public void Send(object record, Action<string> onReply, Action<string>? onError = null, bool showLoading = false)
    {
        var request = Request(onReply, onError);
        request.jsonRequest = ServerJson.Write(record);
        request.showLoading = showLoading;
        SendWebRequest(request);
    }

    /// <summary>A request without a body yet, and without popups.</summary>
    public static TRequest Request(Action<string> onReply, Action<string>? onError)
    {
        var request = new TRequest { showLoading = false };
        request.callbackSuccess = () => onReply(request.jsonResponse);
        request.callbackError = () => onError?.Invoke(request.jsonResponse);
        return request;
    }

    /// <param name="address">A path on the servers' host, or a whole address.</param>
    protected void QueueGet(TRequest request, string address) => queueRequest.Add(new(request, address, IsPost: false));

    protected void GetAtOnce(TRequest request, string address) => Begin(new(request, address, IsPost: false));

    protected async Task StartPump()
    {
        Host = await GameThread.Track(LaunchOptions.Current.ServerAddress);
        isPumping = true;
    }

    /// <summary>Whether the player can do nothing but wait for it. Its time limit then begins at once, not when its turn comes.</summary>
    protected virtual bool IsAwaited(TRequest request) => false;
    /// <summary>Whether it ends at once, even if its reply is there.</summary>
    protected virtual bool IsGivenUp(TRequest request) => false;
    protected virtual void OnSending(TRequest request) { }
    protected abstract void OnEnded(TRequest request, bool isSuccess);

    protected override void OnFrameEnd()
    {
        if (isPumping && !WaitServerResponse && queueRequest is [var next, ..])
        {
            queueRequest.RemoveAt(0);
            Begin(next);
        }
        for (int i = inFlight.Count - 1; i >= 0; i--) Watch(inFlight[i]);
        for (int i = queueRequest.Count - 1; i >= 0; i--)
            if (IsAwaited(queueRequest[i].Request)) Watch(queueRequest[i]);
    }

    protected override void OnDestroyed()
    {
        foreach (var exchange in inFlight) exchange.Abort.Cancel();
    }

    bool HasAwaited(List<Exchange> exchanges)
    {
        foreach (var exchange in exchanges)
            if (IsAwaited(exchange.Request)) return true;
        return false;
    }

    void Begin(Exchange exchange)
    {
        inFlight.Add(exchange);
        OnSending(exchange.Request);
        Transfer(exchange).Forget();
    }

    async Task Transfer(Exchange exchange)
    {
        bool isOurs = exchange.Address.StartsWith('/');
        string url = isOurs ? Host + exchange.Address : exchange.Address;
        if (isOurs && Host is null) exchange.Reply = (false, NoServer);
        else
        {
            var reply = await (exchange.IsPost
                ? Http.Shared.Send(RequestHeaderMethodPost, url, exchange.Request.jsonRequest,
                    [(RequestHeaderContentTypeName, RequestHeaderContentTypeValue)], abort: exchange.Abort.Token)
                : Http.Shared.Get(url, abort: exchange.Abort.Token));
            exchange.Reply = (reply.IsSuccess, reply.Error ?? reply.Body);
        }
    }

    void Watch(Exchange exchange)
    {
        bool isGivenUp = IsGivenUp(exchange.Request);
        if (!isGivenUp && exchange.Reply is var (isSuccess, text))
        {
            End(exchange, isSuccess, text);
            return;
        }
        exchange.Elapsed += Time.Delta;
        if (exchange.Elapsed < serverTimeout && !isGivenUp) return;
        ServerLogger.LogError(TimeoutLine);
        exchange.Abort.Cancel();
        End(exchange, false, Aborted);
    }

    void End(Exchange exchange, bool isSuccess, string text)
    {
        // First, so that an action that fails does not hold up the queue.
        if (!inFlight.Remove(exchange)) queueRequest.Remove(exchange);
        var request = exchange.Request;
        request.jsonResponse = text;
        OnEnded(request, isSuccess);
        (isSuccess ? request.callbackSuccess : request.callbackError)?.Invoke();
    }

    sealed record Exchange(TRequest Request, string Address, bool IsPost)
    {
        public CancellationTokenSource Abort { get; } = new();
        public double Elapsed { get; set; }
        public (bool IsSuccess, string Text)? Reply { get; set; }
    }
}
