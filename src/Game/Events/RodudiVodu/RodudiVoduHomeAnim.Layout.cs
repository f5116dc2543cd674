namespace Tavolix.Events;

public sealed partial class RodudiVoduHomeAnim
{
    public required LevelPage Page { get; init; }
    public required Flood blackBG { get; init; }
    public required Node eventIconCenterRect { get; init; }
    public required Label pointTxt { get; init; }
    public required Group boostX2Reward { get; init; }
    /// <summary>Flies in place of the bar's own prize.</summary>
    public required RodudiVoduSlotBtn flyingPrize { get; init; }
    public required Particles sparkles { get; init; }

    public static RodudiVoduHomeAnim Build(LevelPage page)
    {
        var show = Kit.Area(page.Overlay, 0, 0).Named("Hunt show");
        var dark = Kit.Dim(show).Hidden();
        dark.Alpha = 0;
        var icon = Kit.Icon(show, "rodudi/emblem", IconSize).Hidden();
        var badge = Kit.Body(show, 150, 150, Look.Reward with { Form = Form.Capsule }).Hidden();
        Kit.Text(badge, "x2", Look.Title).Fill(new Edges(10, 0, 10, 12));
        var prize = RodudiVoduSlotBtn.Build(show, PrizeSize).Hidden();
        prize.Prize.InfoMark.IsActive = false;
        return show.Add(new RodudiVoduHomeAnim
        {
            Page = page,
            blackBG = dark,
            eventIconCenterRect = icon.Node,
            pointTxt = Kit.Text(icon, "", Look.Title with { Size = 120 }).Size(400, 160).Bottom(-110),
            boostX2Reward = badge.Add<Group>(),
            sparkles = Festival.Sparkles(show),
            flyingPrize = prize,
        });
    }
}
