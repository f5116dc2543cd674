using SkiaSharp;

namespace Tavolix.Server;

/// <summary>Pieces that the boards share.</summary>
static class BoardKit
{
    const int You = 4203, Nobody = 4204, Failure = 4205;

    /// <summary>Gold, silver and bronze.</summary>
    public static readonly ShapeStyle[] Metals = [Metal(0xFFFFE06A, 0xFFF59A23), Metal(0xFFF4F3FB, 0xFFA9A5C4), Metal(0xFFF7B884, 0xFFC4703A)];

    /// <summary>The player's own row: the only green one on any board.</summary>
    public static readonly ShapeStyle OwnRow = Look.Item with
    {
        Top = new(0xFFE6FBB4),
        Bottom = new(0xFFA5E063),
        Outline = new(0xFF3FA535),
        Rim = SKColors.White.WithAlpha(170),
    };

    public static Button RefreshButton(Place parent, float size) => Kit.IconButton(parent, Look.Second, "replay", size).Named("Refresh");

    /// <summary>"You" on a green capsule.</summary>
    public static Shape YouMark(Place parent) => Kit.Note(parent, You, Look.Go).Size(110, 46);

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

    public static ListNotices Notices(Place well) => ListNotices.Build(well, Nobody, Failure);

    /// <summary>Ends a board's wait. Where old rows hide a failure, a toast tells of it.</summary>
    public static void EndRead(this ListNotices notices, bool isAnswered, bool hasRows)
    {
        notices.End(isAnswered, hasRows);
        if (!isAnswered && hasRows && notices.failurePanel.Parent!.IsActiveInTree) Toast.Show(Failure, "no-connection");
    }

    static ShapeStyle Metal(uint top, uint bottom) => Look.Reward with { Top = new(top), Bottom = new(bottom), Depth = 0, OutlineWidth = 7 };
}
