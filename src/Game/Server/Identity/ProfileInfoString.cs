using System.Globalization;

namespace Tavolix.Server;

/// <summary>A player's looks and standing as requests and rows carry them: avatar_frame_purchases_level_streak_nameEffect_badge.</summary>
public readonly struct ProfileInfoString(string text)
{
    readonly string[] fields = text.Split('_');

    /// <summary>Each is missing when the text is too short or holds no number there.</summary>
    public int? Avatar => Field(0);
    public int? Frame => Field(1);
    public int? NameEffect => Field(5);
    public int? Badge => Field(6);

    public static string Of(UserProfileDataSave profile) => string.Join('_', (int[])
    [
        profile.AvatarIndex, profile.AvatarFrameIndex, profile.IAPCount, profile.Level, profile.WinStreak, profile.EffectNameID, profile.BadgeIndex,
    ]);

    /// <summary>The looks of a player of whom only the id is known: always the same ones, from those that everybody owns.</summary>
    public static (int Avatar, int Frame) LooksOf(string serverId) =>
        int.TryParse(serverId, CultureInfo.InvariantCulture, out int id) ? ((int)(3L * id % 6), (int)(4L * id % 6)) : default;

    int? Field(int index) => index < fields.Length && int.TryParse(fields[index], CultureInfo.InvariantCulture, out int value) ? value : null;
}
