namespace Tavolix.Server;

/// <summary>One entry of the profile's catalogue as it is shown: its picture, and over that a glint and a puppet where it has them.</summary>
public sealed class PortraitLayer : Component
{
    public required Image Image { get; init; }
    public required Glint Vip { get; init; }
    public required Puppet Animation { get; init; }

    public static PortraitLayer Build(Place parent, string picture, float size)
    {
        var image = Kit.Icon(parent, picture, size);
        return image.Node.Add(new PortraitLayer
        {
            Image = image,
            Vip = Kit.Area(image, size, size).Hidden().Add(new Glint { BlocksPointer = false }),
            Animation = Kit.Area(image, 0, 0).Hidden().Add(new Puppet { BlocksPointer = false }),
        });
    }

    /// <param name="standIn">Gives the picture for an entry that is missing or has none.</param>
    public void Show(ProfileDataDetail? entry, Func<Picture?> standIn)
    {
        Clear();
        Image.Picture = entry?.Sprite ?? standIn();
        if (entry?.Sprite is null) return;
        if (entry is { isAnimation: true, skeletonDataAsset: not "" })
        {
            Animation.Figure = entry.skeletonDataAsset;
            Animation.Node.IsActive = true;
            Animation.Play(entry.nameAnimation, loop: true);
        }
        if (entry is { IsVip: true, VipMaterial: { } material })
        {
            Vip.Picture = entry.Sprite;
            Vip.Material = material;
            Vip.Node.IsActive = true;
        }
    }

    public void Clear()
    {
        Image.Picture = null;
        Vip.Picture = null;
        Vip.Material = null;
        HideExtras();
    }

    public void HideExtras() => Vip.Node.IsActive = Animation.Node.IsActive = false;
}
