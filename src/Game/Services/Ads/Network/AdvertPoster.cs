/*
 * Lays out an advert card in a large or a small size and fills it with a spot. Build places empty
 * texts and a star as the picture; Show then replaces them, so it must follow before the card is
 * seen.
 */
namespace Tavolix.Services;

/// <summary>A spot on a card: its picture at the left, title and line beside it, and the mark that says it is an advert.</summary>
public sealed record AdvertPoster(Node Card, Image Picture, Label Title, Label Line)
{
    const int Mark = 2700;

    public static AdvertPoster Build(Shape card, bool isLarge)
    {
        var (margin, picture, titleHeight) = isLarge ? (50f, 260f, 100f) : (22f, 116f, 56f);
        // On the large card of 980 by 400, left is 260 + 100 = 360, the text width 980 - 360 - 50
        // = 570 and the line height 400 - 100 - 100 = 200.
        float left = picture + 2 * margin, width = card.Node.Rect.Width - left - (isLarge ? margin : 150);
        float lineHeight = card.Node.Rect.Height - titleHeight - 2 * margin;
        var title = Look.Text with { Size = isLarge ? 68 : 46, Color = Look.Warning.Bottom };
        Kit.Text(card, Mark, Look.SmallText with { Size = 24 }).Size(130, 34).TopRight(margin, margin / 2).Align(HorizontalAlign.Right);
        return new(card.Node,
            Kit.Icon(card, "star", picture).Left(margin + 8),
            Kit.Text(card, "", title).Size(width, titleHeight).TopLeft(left, margin).Leftwards(),
            Kit.Text(card, "", isLarge ? Look.Text : Look.SmallText).Size(width, lineHeight).BottomLeft(left, margin).Leftwards());
    }

    public void Show(Spot spot)
    {
        Picture.Picture = spot.Picture;
        GameManager.Instance.GetLocalizeTxt(Title, spot.Title);
        GameManager.Instance.GetLocalizeTxt(Line, spot.Line);
    }
}
