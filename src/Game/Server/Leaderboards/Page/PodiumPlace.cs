namespace Tavolix.Server;

/// <summary>One of a podium's three steps, with the player who stands on it. The winner's is in the middle.</summary>
/// <param name="Figure">Portrait and name, which are gone while nobody stands here; <paramref name="Vacancy"/> shows then.</param>
public sealed record PodiumPlace(Node Node, Shape Step, Node Figure, Node Vacancy, PlayerView Player, Label lblScore, Node highlightObj)
{
    public const float Width = 296;
    const float StepDrop = 32, NameHeight = 56;

    static readonly ShapeStyle vacant = new() { Top = new(0x502B0F1C), Bottom = new(0x302B0F1C), Outline = new(0xC0FFF3C9), OutlineWidth = 6 };

    /// <param name="index">0 for the winner.</param>
    /// <param name="lowest">The height of the third step.</param>
    /// <param name="portrait">The size of the winner's; the others are a little smaller.</param>
    public static PodiumPlace Build(Place floor, int index, float lowest, float portrait)
    {
        float step = lowest + (2 - index) * StepDrop, size = index == 0 ? portrait : portrait * 0.86f;
        var place = Kit.Area(floor, Width, step + NameHeight + size).Bottom(0, (Width + 8) * index switch { 0 => 0, 1 => -1, _ => 1 });
        var body = Kit.Body(place, Width, step, BoardKit.Metals[index] with { Form = new RoundForm(34, 34, 8, 8), Shadow = default }).Bottom(0);
        var score = Kit.Text(body, "", Look.Amount with { Size = 38 }).Size(Width - 110, 52).Top(22, 34).OneLine();
        Kit.Icon(body, $"medal-{index + 1}", 84).TopLeft(8, 0);

        var vacancy = Kit.Body(place, size, size, vacant with { Form = new RoundForm(size * 0.28f) }).Top(NameHeight - 20);
        Kit.Text(vacancy, "?", Look.Text with { Size = size * 0.56f, Color = vacant.Outline }).Fill();
        var figure = Kit.Area(place, Width, NameHeight + size).Top(0);
        var glow = Kit.Area(figure, size, size).Top(0).Hidden();
        Kit.Body(glow, size + 18, size + 18, BoardKit.OwnRow with { Form = new RoundForm(size * 0.3f), Shadow = default });
        var face = UserAvatarFrame.Build(figure, size).Top(0);
        if (index == 0) Kit.Icon(figure, "crown", size * 0.5f).Top(-size * 0.33f, size * 0.36f).Turn(-24);
        BoardKit.YouMark(glow).Left(-112, size * 0.14f).Turn(8);
        var name = UserNameEffect.Build(figure, Width - 12, 36, HorizontalAlign.Center, Look.Number).Bottom(2);
        place.Touchable();
        return new(place.Named($"Place{index + 1}"), body, figure, vacancy.Node, new(face, name), score, glow);
    }

    public bool IsTaken
    {
        set
        {
            Figure.IsActive = value;
            Vacancy.IsActive = !value;
        }
    }
}
