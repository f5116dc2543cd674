namespace Tavolix.Server;

/// <summary>Builds all managers that talk to the game servers, as one object for a scene to hold.</summary>
public static class ServerServices
{
    [Template(nameof(ServerServices))]
    static Node Build()
    {
        var services = new Node(nameof(ServerServices));
        Add<OrvexServerApi>();
        Add<OrvexServerProjectApi>();
        Add<Common.GameManager>();
        Add<GameCenterManager>();
        Add<UserProfileManager>();
        Add<LeaderBoardManager>();
        Add<WeeklyContestManager>();
        Add<InboxManager>();
        Add<TeamManager>();
        Add<TeamTreasureManager>();
        Add<TextAlert>();
        return services;

        void Add<T>() where T : Component, new() => new Node(typeof(T).Name, services).Add<T>();
    }

    public static void AddTo(Node parent) => Template.Find(nameof(ServerServices)).Create(parent);
}
