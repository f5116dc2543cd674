/*
 * Shows one WeeklyUserRank in either of two layouts: BuildTop makes a podium place with prizes,
 * BuildRow a list row with a rank number. Parts that a layout lacks stay null, and the shared
 * methods skip them. InitData comes first, since it decides whether the highlight is active;
 * PlayAnimation and FadeIn then animate the Figure, and ResetSlot completes whatever is still
 * running.
 */
using System.Numerics;

namespace Tavolix.Server;

/// <summary>One player of the weekly contest, on the podium or in the list beneath it. A tap opens their card.</summary>
public sealed class WeeklyCellUI : SlotBase<WeeklyUserRank?>
{
    public const float RowHeight = 88;
    const int ScoreText = 112, PodiumPlaces = 3;
    const float AnimDuration = 0.3f, HighlightSeconds = 1.5f * AnimDuration, HighlightScale = 1.2f;

    TweenHandle entrance, fade, spring;

    public required PlayerView Player { get; init; }
    public required Label lblScore { get; init; }
    public required Node highlightObj { get; init; }
    /// <summary>The part that grows when the cell appears. On the podium that is the player without the step.</summary>
    public required Node Figure { get; init; }
    /// <summary>Missing in the list.</summary>
    public PodiumPlace? Place { get; init; }
    /// <summary>Missing on the podium, where medals tell the place.</summary>
    public Label? lblRank { get; init; }
    /// <summary>Missing in the list, where nothing is won.</summary>
    public PrizeRow? prizeItemsUI { get; init; }

    /// <param name="index">0 for the winner.</param>
    public static WeeklyCellUI BuildTop(Place floor, int index)
    {
        var place = PodiumPlace.Build(floor, index, lowest: 176, portrait: 140);
        var prizes = PrizeRow.Build(place.Step, cell: 90, spacing: 2);
        // Lifts the prizes by place: 45 for the winner, 29 for the second and 13 for the third.
        prizes.Line.Bottom(13 + (2 - index) * 16);
        return place.Node.Add(new WeeklyCellUI
        {
            Player = place.Player,
            lblScore = place.lblScore,
            highlightObj = place.highlightObj,
            Figure = place.Figure,
            Place = place,
            prizeItemsUI = prizes,
            btnChoose = place.Node.Add<Button>(),
        });
    }

    public static WeeklyCellUI BuildRow(Node list)
    {
        var cell = Kit.Area(list, RowKit.RowWidth, RowHeight);
        var shape = new RoundForm(30);
        var row = Kit.Body(cell, RowKit.RowWidth, RowHeight, Look.Item with { Form = shape, ShadowDrop = 3 }, blocksPointer: true);
        // Lies over the row's plain body as the highlight; InitData turns it on for the player's
        // own row only.
        var own = Kit.Body(row, RowKit.RowWidth, RowHeight, BoardKit.OwnRow with { Form = shape, Shadow = default });
        BoardKit.YouMark(own).Right(200);
        var score = Kit.Body(row, 150, 56, Look.DarkWell with { OutlineWidth = 4 }).Right(18);
        Kit.Icon(score, "star", 62).Left(-20, 2);
        return cell.Add(new WeeklyCellUI
        {
            Player = new(UserAvatarFrame.Build(row, 82).Left(110), UserNameEffect.Build(row, 420, 40).Left(212)),
            lblScore = Kit.Text(score, "", Look.Number with { Size = 38 }).Fill(new Edges(44, 0, 14, 0)),
            lblRank = Kit.Text(row, "", Look.Text with { Size = 44 }).Size(80, 62).Left(18),
            highlightObj = own.Node,
            Figure = row.Node,
            btnChoose = cell.Add<Button>(),
        });
    }

    public override void InitData(WeeklyUserRank? data)
    {
        base.InitData(data);
        btnChoose!.IsInteractable = data is not null;
        Place?.IsTaken = data is not null;
        // Ranks 1 to 3 get the caption before the score, later ones the bare number.
        lblScore.Text = data is null ? "" : data.rank > PodiumPlaces ? $"{data.score}" : $"{Kit.Text(ScoreText)} {data.score}";
        if (data is null) return;
        Player.Show(data.userId, data.userName, data.info, (Id(data.avatarId), Id(data.avatarFrameId), Id(data.badgeId), Id(data.effectNameId)));
        lblRank?.Text = $"{data.rank}";
        highlightObj.IsActive = PlayerView.IsPlayer(data.userId);
    }

    /// <summary>
    /// The index counts from 0 and prizes from rank 1, so index 0 asks for PrizeOf(1). A list row
    /// has no prize row and ignores the call.
    /// </summary>
    public void SetTopPrize(int topIndex) => prizeItemsUI?.Show(WeeklyContestAssetData.Instance.PrizeOf(topIndex + 1));

    /// <summary>Grows in; the mark of the player's own place springs into shape.</summary>
    public void PlayAnimation(float fromScale = 0, float seconds = AnimDuration, float delay = 0)
    {
        ResetSlot();
        // Applied at once, since with a delay the figure would otherwise stand at its old size
        // until the tween begins.
        Figure.LocalScale = new Vector3(fromScale);
        entrance = Tween.Run(fromScale, 1, seconds, scale => Figure.LocalScale = new Vector3(scale), Ease.OutBack, owner: this, delay: delay);
        // Reads what InitData set, so a cell must be filled before it is animated.
        if (highlightObj.IsActive)
            spring = Tween.Run(HighlightScale, 1, HighlightSeconds, scale => highlightObj.LocalScale = new Vector3(scale), Ease.OutElastic,
                owner: this, delay: delay);
    }

    /// <summary>
    /// Unlike PlayAnimation, this does not reset the slot, so it can run beside the growing. To
    /// have both, call it second: PlayAnimation would complete the fade through ResetSlot.
    /// </summary>
    public void FadeIn(float delay)
    {
        var group = Figure.GetOrAdd<Group>();
        group.Alpha = 0;
        fade = Tween.Run(0f, 1f, AnimDuration, alpha => group.Alpha = alpha, owner: this, delay: delay);
    }

    public override void ResetSlot()
    {
        entrance.Complete();
        fade.Complete();
        spring.Complete();
    }

    public override void OnChoose() => SelectUserInfo();

    public void SelectUserInfo()
    {
        if (slotData is { } user) PopupOtherProfile.Open(user.userId, Id(user.avatarId), user.userName);
    }

    /// <summary>
    /// The contest's rows carry their ids as text. Empty, missing, non-numeric or overflowing text
    /// gives 0 instead of an exception.
    /// </summary>
    static int Id(string text) => int.TryParse(text, out int id) ? id : 0;
}
