namespace Tavolix.Server;

/// <summary>One avatar, frame or badge to choose.</summary>
public sealed class ProfileCellUI : ChoiceCell
{
    public required PortraitLayer Look { get; init; }
    public int profileID => Id;

    public static ProfileCellUI Build(Node parent, float size, float pictureSize)
    {
        return Build(parent, size, size, face => new ProfileCellUI { Look = BuildLook(face) });

        // Built as large as in a portrait and then shrunk, so that what moves on it fits.
        PortraitLayer BuildLook(Node face)
        {
            var look = PortraitLayer.Build(face, "star", pictureSize);
            look.Node.LocalScale = new(0.8f * size / pictureSize);
            return look;
        }
    }

    public void SetProfile(ProfileDataDetail entry, bool isUnlocked)
    {
        StandFor(entry.Id, isUnlocked);
        Look.Show(entry, () => null);
    }
}
