using Tavolix.Server.Common;

namespace Tavolix.Server;

/// <summary>The player's mail on the maker's server. Nothing of it is stored on the device, and a claim grants nothing.</summary>
public sealed class InboxManager : Utils.Singleton<InboxManager>
{
    const int UnknownPlayer = 13;

    readonly SortedDictionary<int, Action?> listeners = [];
    int nextHandle, countsUnderWay;

    /// <summary>Seconds between two looks for new mail, in real time.</summary>
    public float timerUpdateNumbNewInbox { get; init; } = 5;
    /// <summary>Unread mails; 0 while the server cannot be asked.</summary>
    public int NumbNewInbox { get; private set; }
    public List<OrvexInboxModel> ListInboxPerson { get; private set; } = [];
    public List<OrvexInboxModel> ListInboxGlobal { get; private set; } = [];
    public bool Initialized { get; private set; }

    static OrvexServerApi Server => OrvexServerApi.Ins;
    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    /// <summary>Calls the action at once and after every count.</summary>
    /// <returns>A handle by which to remove it.</returns>
    public int AddCallbackUpdateNumbNewInbox(Action? callback)
    {
        callback?.Invoke();
        listeners[nextHandle] = callback;
        return nextHandle++;
    }

    public void RemoveCallbackUpdateNumbNewInbox(int handle) => listeners.Remove(handle);

    protected override void OnFirstRun() => Poll().Forget();

    async Task Poll()
    {
        await Wait.Until(() => UserProfileManager.IsReady, Life);
        Initialized = true;
        while (true)
        {
            // Behind a silent server, counts would pile up in the queue faster than they are given up.
            if (countsUnderWay == 0) UpdateNumbNewInbox();
            await Wait.UnscaledSeconds(timerUpdateNumbNewInbox, Life);
        }
    }

    void UpdateNumbNewInbox()
    {
        if (!MayAsk(onError: null)) return;
        countsUnderWay++;
        string id = Profile.ServerId;
        Server.Send(new OrvexCountNewInboxRequestModel(id), OnReply, _ => Take(0));

        void OnReply(string reply)
        {
            var answer = ServerJson.Read<OrvexCountNewInboxResponseModel>(reply);
            Take(answer is { status: 0, data.count: var count } ? count : 0);
            // Nobody can be refused their own count, so this is the one reply that tells a lost id from a forbidden act.
            if (answer is { status: UnknownPlayer }) UserProfileManager.Ins.ReplaceUnknownId(id);
        }

        void Take(int count)
        {
            countsUnderWay--;
            NumbNewInbox = count;
            foreach (var listener in listeners.Values.ToArray()) listener?.Invoke();
        }
    }

    /// <summary>Empties both lists, then fills the personal and the global one.</summary>
    public void FetchInboxFromServer(Action? onSuccess, Action? onError)
    {
        if (!MayAsk(onError)) return;
        ListInboxPerson = [];
        ListInboxGlobal = [];
        Fetch("fetchRecvInbox", personal =>
        {
            ListInboxPerson = personal;
            Fetch("fetchGlbInbox", global =>
            {
                ListInboxGlobal = global;
                onSuccess?.Invoke();
            });
        });

        void Fetch(string command, Action<List<OrvexInboxModel>> take) => Server.Send(new OrvexFetchInboxRequestModel(command, Profile.ServerId),
            reply =>
            {
                if (ServerJson.Read<OrvexFetchInboxResponseModel>(reply) is { status: 0 } answer)
                    take(answer.data?.arr ?? []);
                else
                {
                    ShowRefusal(reply);
                    onError?.Invoke();
                }
            },
            _ => onError?.Invoke(), showLoading: true);
    }

    // The lists stay as they are. When the server refuses, a popup says so and neither action runs.
    public void ReadInboxToServer(OrvexInboxModel mail, Action? onSuccess, Action? onError) => Act("readInbox", mail, onSuccess, onError);
    public void ClaimInboxToServer(OrvexInboxModel mail, Action? onSuccess, Action? onError) => Act("claimInbox", mail, onSuccess, onError);
    public void DeleteInboxToServer(OrvexInboxModel mail, Action? onSuccess, Action? onError) => Act("deleteInbox", mail, onSuccess, onError);

    void Act(string command, OrvexInboxModel mail, Action? onSuccess, Action? onError)
    {
        if (!MayAsk(onError)) return;
        Server.Send(new OrvexActionInboxRequestModel(command, Profile.ServerId, mail._id, mail.glb),
            reply =>
            {
                if (ServerJson.Read<OrvexResponseModel>(reply) is not { status: 0 }) ShowRefusal(reply);
                else
                {
                    UpdateNumbNewInbox();
                    onSuccess?.Invoke();
                }
            },
            _ => onError?.Invoke(), showLoading: true);
    }

    /// <summary>Writes to another player. Nobody is told whether it arrived.</summary>
    public void SendInboxMessage(string receiverId, string title, string text)
    {
        Server.Send(new OrvexSendInboxRequestModel(Profile.ServerId, Profile.UserName, Profile.AvatarIndex, receiverId, title, text, [], [], ""),
            reply => Report(ServerJson.Read<OrvexResponseModel>(reply) is { status: 0 }),
            _ => Report(false));

        static void Report(bool isSent)
        {
            if (isSent) ServerLogger.Log("Inbox message sent successfully");
            else ServerLogger.LogError("Failed to send inbox message");
        }
    }

    static bool MayAsk(Action? onError)
    {
        if (UserProfileManager.IsReady && Profile.ServerId != "") return true;
        string why = UserProfileManager.IsReady ? "User serverId is null or empty" : "UserProfileManager is not initialized";
        ServerLogger.LogError($"Cannot send request: {why}");
        onError?.Invoke();
        return false;
    }

    static void ShowRefusal(string reply) => PopupManager.Ins.CreateInstance<PopupServerErrorCtrl>()?.Open(reply);
}
