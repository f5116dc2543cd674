/*
 * Sends the commands that change the player's team and applies each accepted one to local state.
 * Every command passes through Change, which hands Send a function that reads the reply, updates
 * the cached team or the lists and returns whether it worked. That result reaches the caller's
 * callback, and a false one also has the team fetched anew. State is changed only after the server
 * accepts, so nothing needs to be rolled back.
 */
namespace Tavolix.Teams;

// Founding, editing, joining, leaving and leading. A refusal is explained here, so callers add no message of their own to it.
public sealed partial class TeamManager
{
    const int JoinFailed = 266, Created = 268, CreateRefused = 269, Deleted = 271, Joined = 272, DetailFailed = 273, JoinRefused = 274,
        OnlyLeader = 1433, HandedOver = 1434, NoSuchMember = 1435, LeadsAlready = 1436, DeleteRefused = 1441, HandOverRefused = 4402;
    /// <summary>
    /// Founding and leaving pass this one flag to Send, so they count there as the same kind of
    /// request; the other commands use their own name.
    /// </summary>
    const string FoundingCountry = "US", CreateOrLeave = "cc lc";

    /// <param name="callback">Gets true and the new team, or false and none.</param>
    public bool CreateClan(string clanName, string description, int avatarId, int size, int level, Action<bool, ClanData?> callback)
    {
        // Filled while the reply is read, before the callback hands it on. It stays null after a
        // failure.
        ClanData? team = null;
        var request = new CreateClanApiRequest(
            "cc", Id, Profile.UserName, clanName, avatarId, FoundingCountry, description, level, Profile.Level, size, Info);
        // Without a username that passes the check, nothing is sent and the result is false.
        return CheckUsername() && Change<MembershipApiData>(CreateOrLeave, request, "creating clan", isCreated => callback(isCreated, team), reply =>
        {
            if (reply is not { stt: 0, d.cl: { } created }) return Refuse(reply, "create team", CreateRefused);
            SetOwnTeam(created.cId, detail: null);
            team = created.ToClanData();
            // The new team goes to the end of the ranking without a new sort, and listeners get a
            // new list.
            SetClanList([.. GetClanList(), team]);
            TeamAlert.Show(Created);
            return true;
        }, SayOffline);
    }

    /// <summary>The team also moves to the country of the device. Its name cannot change.</summary>
    public bool UpdateClanInfo(string description, int avatarId, int level, Action<bool> callback)
    {
        var request = new UpdateClanApiRequest("ec", Id, avatarId, GetDeviceCountryCode(), description, level, Info);
        return Change<object>("ec", request, "updating clan", callback, reply =>
        {
            if (!IsAccepted(reply)) return false;
            // The change has succeeded even if no detail is cached; there is just nothing to
            // patch. Otherwise the values sent are copied into the cached team, which saves a
            // fetch.
            if (currentUserClanData?.cl is not { } team) return true;
            team.des = request.des;
            team.a = request.a;
            team.cc = request.cc;
            team.lv = request.lv;
            OnClanDetailUpdated?.Invoke(currentUserClanData);
            return true;
        });
    }

    /// <param name="callback">True once the new team's detail has come too.</param>
    public bool JoinClan(long clanId, Action<bool> callback)
    {
        var request = new JoinClanApiRequest("jc", Id, Profile.UserName, clanId, Profile.Level, Info);
        // LoadTeam takes the place of the caller's callback, because joining needs a second
        // request for the detail.
        return CheckUsername() && Change<MembershipApiData>("jc", request, "joining clan", LoadTeam, reply =>
        {
            if (reply is not { stt: 0, d: { } joined }) return Refuse(reply, "join team", JoinRefused);
            SetOwnTeam(joined.cId, detail: null);
            return true;
        }, () => TeamAlert.Show(JoinFailed));

        // The caller hears false from either step. If only the detail fails, the player is in the
        // team all the same, as SetOwnTeam has already run.
        void LoadTeam(bool isJoined)
        {
            if (!isJoined) callback(false);
            else FetchClanDetail(Profile.TeamID, null, isLoaded =>
            {
                TeamAlert.Show(isLoaded ? Joined : DetailFailed);
                callback(isLoaded);
            });
        }
    }

    public bool LeaveClan(Action<bool> callback) =>
        Change<object>(CreateOrLeave, new PlayerApiRequest("lc", Id, Info), "leaving clan", callback, reply =>
        {
            if (!IsAccepted(reply)) return false;
            // The own team, its waiting lives and the ranking are all dropped, so no screen goes
            // on showing them.
            ForgetOwnTeam();
            ForgetLives();
            SetClanList([]);
            return true;
        }, SayOffline);

    public bool DeleteClan(Action<bool> callback) =>
        Change<MembershipApiData>("dc", new PlayerApiRequest("dc", Id, Info), "deleting clan", callback, reply =>
        {
            if (!IsAccepted(reply)) return Refuse(reply, "delete team", DeleteRefused);
            ForgetOwnTeam();
            TeamAlert.Show(Deleted);
            return true;
        }, SayOffline);

    public bool KickMember(string memberId, Action<bool> callback) =>
        Change<object>("kmc", new KickMemberRequest("kmc", Id, memberId, Info), "kicking member", callback, reply =>
        {
            // A reply with a status is put into words, such as 6 for a missing permission. An
            // unreadable reply has no status and shows no reason.
            if (reply is { stt: not 0 }) TeamAlert.Show(TeamAlert.Reason(reply.stt, "kick member"));
            return IsAccepted(reply);
        }, SayOffline);

    public bool TransferClanLeadership(string targetMemberId, Action<bool> callback)
    {
        var target = currentUserClanData?.mb.Find(member => member.id == targetMemberId);
        // True if the member is not found or already leads. Such a call is answered at once with
        // false, without a request and without the fetch that follows a failed command.
        if (target is not { mT: not ClanMemberData.Leader })
        {
            TeamAlert.Show(!HasTeam() ? OnlyLeader : target is null ? NoSuchMember : LeadsAlready);
            callback(false);
            return false;
        }
        return Change<object>("clc", new TransferLeadershipApiRequest("clc", Id, targetMemberId), "transferring leadership", callback, reply =>
        {
            TeamAlert.Show(reply is null ? TeamAlert.Unreadable : IsAccepted(reply) ? HandedOver : HandOverRefused);
            if (!IsAccepted(reply)) return false;
            // Everyone but the target becomes a plain member, so there is exactly one leader: if A
            // hands over to B, A turns to Member and B to Leader in the same pass.
            foreach (var member in currentUserClanData?.mb ?? [])
                member.mT = member.id == targetMemberId ? ClanMemberData.Leader : ClanMemberData.Member;
            OnClanDetailUpdated?.Invoke(currentUserClanData);
            return true;
        }, SayOffline);
    }

    /// <summary>
    /// Sends a command that changes the team. After a failure the team is fetched anew: the server may have acted although its reply
    /// got lost, or have refused because the team is no longer what the screens show.
    /// </summary>
    bool Change<TData>(string flag, object request, string doing, Action<bool> callback, Func<TeamReply<TData>?, bool> apply,
        Action? unanswered = null) where TData : class => Send(flag, request, doing, callback + CheckAfterFailure, apply, unanswered);

    /// <summary>
    /// Change appends this to the caller's callback, so it runs second: the caller has dealt with
    /// the failure before the new fetch starts. An exception in that callback would keep it from
    /// running.
    /// </summary>
    void CheckAfterFailure(bool isSuccess)
    {
        if (!isSuccess) OnHomeSceneLoaded();
    }

    /// <summary>
    /// The result is false in every case, so a reply handler can explain a refusal and report
    /// failure in one return.
    /// </summary>
    static bool Refuse(TeamReply<MembershipApiData>? reply, string action, int failed)
    {
        TeamAlert.ShowRefusal(reply, action, failed);
        return false;
    }

    /// <summary>
    /// Handed to Change as the action for a request that gets no answer, where there is no reply to
    /// explain.
    /// </summary>
    static void SayOffline() => TeamAlert.Float(TeamAlert.NoConnection);
}
