using SkiaSharp;

namespace Tavolix.Server;

/// <summary>Pieces that the boards share.</summary>
static class BoardKit
{
    const int You = 4203;

    /// <summary>Gold, silver and bronze.</summary>
    public static readonly ShapeStyle[] Metals = [Metal(0xFFFFE06A, 0xFFF59A23), Metal(0xFFF4F3FB, 0xFFA9A5C4), Metal(0xFFF7B884, 0xFFC4703A)];

    /// <summary>The player's own row: the only green one on any board.</summary>
    public static readonly ShapeStyle OwnRow = Look.Item with
    {
        Top = new(0xFFE6FBB4), Bottom = new(0xFFA5E063), Outline = new(0xFF3FA535), Rim = SKColors.White.WithAlpha(170),
    };

    public static Button RefreshButton(Place parent, float size) => Kit.IconButton(parent, Look.Second, "replay", size).Named("Refresh");

    /// <summary>"You" on a green capsule.</summary>
    public static Shape YouMark(Place parent)
    {
        var mark = Kit.Note(parent, "", Look.Go).Size(110, 46);
        mark.Label().Node.Add(new LocalizeText { textId = You });
        return mark;
    }

    /// <summary>A player as a board knows them. The info string is newer than the single looks, where there is one.</summary>
    public static void Show(this PlayerView view, string id, string name, string info, (int Avatar, int Frame, int Badge, int Effect) looks)
    {
        bool isOwn = PlayerView.IsPlayer(id);
        view.Show(id, name, info);
        if (isOwn && UserProfileDataSave.Instance.UserName.Value == "") view.userNameEffect.txtName.Text = Kit.Text(You);
        if (isOwn || info != "") return;
        view.userAvatarFrame.SetUpProfile(looks.Avatar, looks.Frame, looks.Badge);
        view.userNameEffect.InitUserNameEffect(name, looks.Effect);
    }

    static ShapeStyle Metal(uint top, uint bottom) => Look.Reward with { Top = new(top), Bottom = new(bottom), Depth = 0, OutlineWidth = 7 };
}

/// <summary>What stands in for a board's rows: a cover while they load, and a notice when there are none.</summary>
public sealed record BoardNotices(BusyCover loadingPanel, Node emptyStatePanel, Node failurePanel)
{
    const int Nobody = 4204, Failure = 4205;

    /// <summary>Put it in after the rows.</summary>
    public static BoardNotices Build(Place well)
    {
        var (empty, failure) = (RowKit.Notice(well, "panda", "thinking", Nobody), RowKit.Notice(well, "panda", "sad", Failure));
        return new(Kit.Busy(well), empty.Node, failure.Node);
    }

    /// <summary>Ends the wait. Rows that are shown already stay after a failure, and a toast tells of it.</summary>
    public void End(bool isAnswered, bool hasRows)
    {
        (loadingPanel.IsBusy, emptyStatePanel.IsActive, failurePanel.IsActive) = (false, isAnswered && !hasRows, !isAnswered && !hasRows);
        if (!isAnswered && hasRows && failurePanel.Parent!.IsActiveInTree) Toast.Show(Failure, "no-connection");
    }
}
