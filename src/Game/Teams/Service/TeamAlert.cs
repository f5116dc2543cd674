namespace Tavolix.Teams;

/// <summary>The team features' messages, and the words for the server's statuses.</summary>
static class TeamAlert
{
    public const int Unreadable = 314, NoConnection = 1427, CheckConnection = 1032;
    const int SystemError = 1442, ExplainedWithin = 12;

    /// <summary>Shows a message in a panel that the player closes.</summary>
    public static void Show(int textId, params object[] values) => Show(Kit.Text(textId, values));

    public static void Show(string text) => TextAlert.Ins.PushAlert(text, showPopup: true);

    /// <summary>Shows a message as a toast.</summary>
    public static void Float(int textId) => TextAlert.Ins.PushAlert(Kit.Text(textId), showPopup: false);

    /// <summary>Says why founding, joining or disbanding did not work.</summary>
    /// <param name="failed">The text for a reply that gives no reason.</param>
    public static void ShowRefusal(TeamReply<MembershipApiData>? reply, string action, int failed) => Show(reply switch
    {
        null => Kit.Text(Unreadable),
        { stt: ExplainedWithin, d.stt: not 0 and var inner } => Reason(inner, action),
        { stt: 0 or ExplainedWithin } => Kit.Text(failed),
        { stt: 1, msg: not "" } => $"{Kit.Text(SystemError)}: {reply.msg}",
        _ => Kit.Text(reply.stt switch { 1 => SystemError, 5 => 270, 11 => 310, 13 => 311, 14 => 312, _ => 313 }),
    });

    /// <summary>What a team status other than 0 means.</summary>
    /// <param name="action">In English, such as "delete team".</param>
    public static string Reason(int status, string action) => ServerTexts.Translate(status switch
    {
        1 => "System error",
        2 => "You have already joined another team.",
        3 => "You are not a member of any team.",
        4 => "You have recently left a team. Please wait before joining another one.",
        5 => "Team leader cannot leave the team. Please transfer leadership first.",
        6 => "You don't have permission to perform this action.",
        7 => "A team with this name already exists.",
        8 => "The team does not exist.",
        9 => $"Cannot {action}: The team is not empty.",
        10 => "The team is full.",
        _ => "Failed",
    });
}
