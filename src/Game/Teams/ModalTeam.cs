namespace Tavolix.Teams;

/// <summary>The Team page of the home screen. <see cref="HomeTeamTabUI"/> decides what stands on it.</summary>
public sealed class ModalTeam : Modal
{
    const int Title = 1102;

    [Template(nameof(ModalTeam))]
    static ModalTeam Build()
    {
        var page = TabPage.Build<ModalTeam>(Title, "green", out var content);
        HomeTeamTabUI.Build(content);
        return page;
    }
}
