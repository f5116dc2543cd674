/*
 * Walks through the clan calls and writes each outcome to the log, while the id of the player's
 * clan stays in the preferences. On the first run a signed-in player's stored clan is loaded,
 * first its details and then its members. Reads and the creation of a clan ask the service
 * directly; joining, leaving, kicking, promoting and updating go through Change, which reloads
 * what was touched once the call has succeeded. The button handlers only forward to these methods.
 */
namespace Tavolix.GameBackendModule;

/// <summary>Drives the clan service, and remembers the player's clan between runs.</summary>
public sealed class ClanSystemExample : BackendSample
{
    const string ClanKey = "player_clan_id";

    /// <summary>
    /// Kept in the preferences and not in a field, so every read sees what was stored last, also by
    /// an earlier run.
    /// </summary>
    string PlayerClanId
    {
        get => Node.World.Preferences.GetText(ClanKey);
        set
        {
            Node.World.Preferences.SetText(ClanKey, value);
            // Flushed with each change, so that the new id does not wait for some later flush.
            Node.World.Preferences.Flush();
        }
    }

    protected override void OnFirstRun()
    {
        // The check is made once, here: a player who signs in later gets nothing loaded by this
        // component on its own. The load is not awaited, because this method returns nothing to
        // wait on.
        if (backendManager.IsAuthenticated) LoadPlayerClanInfo().Forget();
        else Log.Warning("Cần đăng nhập để sử dụng clan system");
    }

    async Task LoadPlayerClanInfo()
    {
        Log.Info("Loading player clan info...");
        // LeaveClan stores the very value that is tested here, so a player who has left takes the
        // other branch.
        if (PlayerClanId != "") await LoadClanDetails(PlayerClanId);
        else
        {
            Log.Info("Player chưa có clan");
            Log.Info("UI: Player chưa có clan");
        }
    }

    public async Task CreateNewClan(string name, string description, int maxMembers, bool isPrivate)
    {
        // Null means that the call failed and Ask has reported it; the stored id then stays as it
        // was.
        if (await CreateClan(name, description, maxMembers, isPrivate) is not { } clan) return;
        Log.Info($"Clan: {clan.name} - {clan.description}");
        Log.Info($"UI: Clan '{clan.name}' đã được tạo thành công!");
        PlayerClanId = clan.id ?? "";
    }

    public async Task SearchClans(string searchTerm)
    {
        if (await ShowClans(new() { name = searchTerm }) is { } clans) Log.Info($"UI: Hiển thị {clans.Length} clan tìm được");
    }

    public Task JoinClan(string clanId) =>
        Change<object>("tham gia clan", (ok, error) => clanService.JoinClan(new() { clanId = clanId }, ok, error), () => MoveTo(clanId));

    public Task LeaveClan(string clanId) =>
        Change<object>("rời clan", (ok, error) => clanService.LeaveClan(new() { clanId = clanId }, ok, error), () => MoveTo(""));

    /// <summary>
    /// The id has to be stored first, because LoadPlayerClanInfo reads it back from the
    /// preferences. It stays stored even if loading the details then fails.
    /// </summary>
    Task MoveTo(string clanId)
    {
        PlayerClanId = clanId;
        return LoadPlayerClanInfo();
    }

    public async Task LoadClanDetails(string clanId)
    {
        var clan = await Ask<ClanData>((ok, error) => clanService.GetClanDetails(clanId, ok, error),
            "Không thể lấy thông tin clan: ", "Lỗi lấy thông tin clan: ");
        // Without details the members are not asked for either.
        if (clan is null) return;
        Log.Info("Clan Details:");
        Log.Info($"- Name: {clan.name}");
        Log.Info($"- Description: {clan.description}");
        Log.Info($"- Members: {clan.memberCount}/{clan.maxMembers}");
        Log.Info($"- Total Score: {clan.totalScore}");
        Log.Info($"- Private: {clan.isPrivate}");
        Log.Info($"UI: Hiển thị thông tin clan '{clan.name}'");
        await LoadClanMembers(clanId);
    }

    public async Task LoadClanMembers(string clanId)
    {
        var members = await Ask<ClanMember[]>((ok, error) => clanService.GetClanMembers(clanId, ok, error),
            "Không thể lấy danh sách thành viên: ", "Lỗi lấy danh sách thành viên: ");
        if (members is null) return;
        Log.Info($"Clan Members ({members.Length}):");
        foreach (var member in members) Log.Info($"- {member.userName} ({member.role}) - Contribution: {member.contribution}");
        Log.Info($"UI: Hiển thị {members.Length} thành viên");
    }

    /// <summary>
    /// The first argument is built into every message: "kick thành viên" gives "Không thể kick
    /// thành viên: " for a refusal and "Đã kick thành viên thành công!" for a success. The last
    /// argument replaces the success text in the closing UI line only.
    /// </summary>
    public Task KickMember(string clanId, string userId) => Change<object>("kick thành viên",
        (ok, error) => clanService.KickMember(clanId, new() { userId = userId }, ok, error),
        () => LoadClanMembers(clanId), "Thành viên đã được kick");

    public Task PromoteMember(string clanId, string userId, string newRole) => Change<object>("thăng chức thành viên",
        (ok, error) => clanService.PromoteMember(clanId, new() { userId = userId, role = newRole }, ok, error),
        () => LoadClanMembers(clanId), "Thành viên đã được thăng chức");

    public Task UpdateClanInfo(string clanId, string newName, string newDescription, int newMaxMembers, bool newIsPrivate)
    {
        var request = new UpdateClanRequest { name = newName, description = newDescription, maxMembers = newMaxMembers, isPrivate = newIsPrivate };
        // The clan in the reply is not used; the reload fetches it again, and the members with it.
        // As the type is ClanData and not object, a successful reply without data counts as a
        // refusal in Ask.
        return Change<ClanData>("cập nhật thông tin clan", (ok, error) => clanService.UpdateClan(clanId, request, ok, error),
            () => LoadClanDetails(clanId), "Thông tin clan đã được cập nhật");
    }

    public Task OnCreateClanButtonClicked() => CreateNewClan("My New Clan", "A great clan for testing", maxMembers: 30, isPrivate: false);
    public Task OnSearchClansButtonClicked(string searchTerm) => SearchClans(searchTerm);
    public Task OnJoinClanButtonClicked(string clanId) => JoinClan(clanId);
    public Task OnLeaveClanButtonClicked(string clanId) => LeaveClan(clanId);
    public Task OnKickMemberButtonClicked(string clanId, string userId) => KickMember(clanId, userId);
    public Task OnPromoteMemberButtonClicked(string clanId, string userId, string newRole) => PromoteMember(clanId, userId, newRole);

    public Task OnUpdateClanButtonClicked(string clanId, string name, string description, int maxMembers, bool isPrivate) =>
        UpdateClanInfo(clanId, name, description, maxMembers, isPrivate);

    protected override void Report(string prefix, string? message)
    {
        // Ask comes through here for each failed call, so the base has to run: it sets LastFailure
        // and logs the error. The UI line is added to that.
        base.Report(prefix, message);
        Log.Info($"UI Error: {prefix}{message}");
    }

    /// <summary>Makes a change and reloads what it has touched.</summary>
    /// <param name="what">The words for it, which stand in the lines of its success and of its failures.</param>
    async Task Change<T>(string what, Func<OnReply<T>, OnError, Task> call, Func<Task> reload, string? shown = null) where T : class
    {
        // For object, Ask returns a substitute when a successful reply has no data, so null here
        // still means failure.
        if (await Ask(call, $"Không thể {what}: ", $"Lỗi {what}: ") is null) return;
        string done = $"Đã {what} thành công!";
        Log.Info(done);
        // A reload that fails reports that itself and does not stop the closing line, since the
        // change has been made by then.
        await reload();
        Log.Info($"UI: {shown ?? done}");
    }
}
