namespace Tavolix.Teams;

/// <summary>A row of the chat, with a label that tells its age.</summary>
public abstract class ChatRow : SlotBase<ChatEntry>
{
    public required Label txtTimestamp { get; init; }

    public override void InitData(ChatEntry data)
    {
        base.InitData(data);
        UpdateTimestamp();
    }

    public void UpdateTimestamp() => txtTimestamp.Text = TeamTime.GetTimeAgoString(slotData.ti);
}

/// <summary>A line that a member wrote, in a bubble as large as it needs: the player's on the right, all others on the left.</summary>
public sealed class TeamChatCellUI : ChatRow
{
    public const float UsualHeight = HeadHeight + 56 + Foot;
    const float Portrait = 110, MinWidth = 600, MaxWidth = RowKit.RowWidth - Portrait - 14, Side = 30, HeadHeight = 66, Foot = 20;

    public required PlayerView Who { get; init; }
    public required Shape bgChat { get; init; }
    public required Label txtMessage { get; init; }

    public static TeamChatCellUI Build(Node parent, bool isOwn)
    {
        var row = Kit.Area(parent, RowKit.RowWidth, UsualHeight);
        var (bubble, who, time) = Speaker(row, isOwn, MinWidth, UsualHeight);
        var message = Kit.Text(bubble, "", Look.Text with { Size = 40 }).Literal()
            .Align(HorizontalAlign.Left, VerticalAlign.Top).TopLeft(Side, HeadHeight);
        message.Block.MinSize = message.Style.Size;   // the bubble grows instead, also for a word that is longer than a line
        return row.Add(new TeamChatCellUI
        {
            Who = who,
            bgChat = bubble,
            txtTimestamp = time,
            txtMessage = message,
        });
    }

    /// <summary>A portrait and its bubble, which is headed by the name and the age.</summary>
    public static (Shape Bubble, PlayerView Who, Label Time) Speaker(Node row, bool isOwn, float width, float height)
    {
        var portrait = UserAvatarFrame.Build(row, Portrait);
        var bubble = Kit.ListItem(row, width, height, isOwn);
        _ = isOwn ? (portrait.TopRight(0, 0), bubble.TopRight(Portrait + 14, 0)) : (portrait.TopLeft(0, 0), bubble.TopLeft(Portrait + 14, 0));
        var time = Kit.Text(bubble, "", Look.SmallText with { Size = 26 }).Align(HorizontalAlign.Right).Size(190, 40).TopRight(Side, 18);
        return (bubble, new(portrait, UserNameEffect.Build(bubble, 340, textSize: 34).TopLeft(Side, 14)), time);
    }

    public override void InitData(ChatEntry data)
    {
        base.InitData(data);
        Who.Show(data.id, data.n, data.i);
        txtMessage.Text = ((ChatMessage)data).t;
        float width = Math.Clamp(txtMessage.PreferredWidth + 2 * Side + 2, MinWidth, MaxWidth);
        float lines = txtMessage.Size(width - 2 * Side, 0).PreferredHeight;
        txtMessage.Size(width - 2 * Side, lines + 1);
        Node.Rect.Height = Math.Max(HeadHeight + lines + Foot, UsualHeight);
        bgChat.Size(width, Node.Rect.Height);
    }
}

/// <summary>A row of the chat that says who has come, gone or been removed.</summary>
public sealed class TeamNoticeCellUI : ChatRow
{
    const int Joined = 177, Left = 178, Removed = 179;

    public required Label txtMessage { get; init; }

    public static TeamNoticeCellUI Build(Node parent)
    {
        var row = Kit.Body(parent, RowKit.RowWidth - 80, 68, Look.DarkWell with { Top = Look.Well, Outline = default });
        return row.Node.Add(new TeamNoticeCellUI
        {
            txtMessage = RowKit.PlayerLine(row, RowKit.OnWall with { Size = 32 }, 640).Left(34),
            txtTimestamp = Kit.Text(row, "", RowKit.OnWall with { Size = 24 }).Align(HorizontalAlign.Right).Size(160, 40).Right(30),
        });
    }

    public override void InitData(ChatEntry data)
    {
        base.InitData(data);
        var line = (ChatMessage)data;
        txtMessage.Text = line.ty switch
        {
            ChatMessage.Joined => $"{line.n} {Kit.Text(Joined)}",
            ChatMessage.Left => $"{line.n} {Kit.Text(Left)}",
            ChatMessage.Removed => $"{Kit.Text(Removed)} {line.t}",
            _ => line.t,
        };
    }
}
