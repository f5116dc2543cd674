/*
 * Reduces a save to level, coins and name; UserDataManager.Compare relies on the record's value
 * equality, so two saves that differ only in anything else count as the same.
 */
using System.Globalization;

namespace Tavolix.Backend;

/// <summary>The facts by which a player tells two saves apart.</summary>
public readonly record struct SaveSummary(int Level, int Coins, string Name)
{
    public static SaveSummary OfDevice => Of(UserProfileDataSave.Instance, ResourceDataSave.Instance);

    public static SaveSummary Of(UserProfileDataSave user, ResourceDataSave resources) =>
        new(user.Level, resources.GetGameResource(CurrencyType.Money).IntValue, user.UserName);

    public static string Day(DateTime time) => time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
