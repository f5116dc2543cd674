/*
 * Draws one save as a card. Build lays out the fixed parts and leaves name, level, coins and day
 * to Show, which fills them from the save it is given. The Keep button gets its action from the
 * presenter of ModalSyncData, not here.
 */
namespace Tavolix.Backend;

/// <summary>One save at a glance, with the button that keeps it. The one that has got further is lit.</summary>
public sealed class SaveCard : Component
{
    const int KeepThis = 2802;
    /// <summary>
    /// Inner leaves 30 on either side of a centred part. In the window 1000 wide, two cards with
    /// outer margins of 45 stand 30 apart: 1000 - 2 * 45 - 2 * 440.
    /// </summary>
    const float Width = 440, Inner = 380;

    public required Shape Body { get; init; }
    public required UserAvatarFrame Portrait { get; init; }
    public required Label username { get; init; }
    public required Label level { get; init; }
    public required Label gold { get; init; }
    public required Label lastTimeSave { get; init; }
    public required Button Keep { get; init; }

    public static SaveCard Build(Place parent, string picture, int title)
    {
        var body = Kit.ListItem(parent, Width, 910);
        // At -90 the picture, 170 high, rises above the card's edge and ends at 80, where the
        // title starts.
        Kit.Icon(body, picture, 170).Top(-90);
        Kit.Text(body, title, Look.Text with { Size = 50 }).Size(Inner + 20, 76).Top(80);
        return body.Node.Add(new SaveCard
        {
            Body = body,
            Portrait = UserAvatarFrame.Build(body, 190).Top(170),
            username = Kit.Text(body).Literal().Size(Inner, 64).Top(370),
            level = Kit.Chip(body, "star", width: Inner - 30).Top(460, 10).Label(),
            gold = Kit.Chip(body, "coin", width: Inner - 30).Top(570, 10).Label(),
            lastTimeSave = Kit.Text(body, "", Look.SmallText).Size(Inner, 50).Top(668),
            Keep = Kit.Button(body, Look.Go, KeepThis, width: Inner, height: 140).Bottom(40),
        });
    }

    public void Show(UserProfileDataSave user, ResourceDataSave resources, string day, bool isFurther)
    {
        // The same summary decides in UserDataManager whether two saves differ, so a difference
        // found there is visible on the cards.
        var summary = SaveSummary.Of(user, resources);
        Body.Style = isFurther ? Look.ChosenItem : Look.Item;
        Portrait.SetUpProfile(user.AvatarIndex, user.AvatarFrameIndex, user.BadgeIndex);
        username.Text = summary.Name;
        level.Text = Kit.LevelName(summary.Level);
        gold.Text = $"{summary.Coins}";
        lastTimeSave.Text = day;
    }
}
