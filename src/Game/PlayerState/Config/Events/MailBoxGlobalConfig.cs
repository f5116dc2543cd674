/*
 * Reads gifts from a sheet and pays out those meant for the current player. TryFetchMailBox
 * empties the list and has AddMails fill it from the rows; ClaimGift then goes through the mails
 * and claims each that is addressed to the player and not yet recorded in MailBoxDataSave.
 */
using System.Globalization;

namespace Tavolix.PlayerState;

/// <summary>Gifts that the makers send to one player or to all.</summary>
public sealed class MailBoxGlobalConfig : ConfigAsset<MailBoxGlobalConfig>
{
    public List<MailBoxConfig> MailBoxConfig = [];

    public Task TryFetchMailBox()
    {
        // Emptied first, so that a repeated fetch does not list the same mails twice.
        MailBoxConfig = [];
        return ASheetTable.ReadTable(DefaultGlobalConfig.LinkSheet, "MailBox", AddMails, "MailBox data is null or empty, please check the sheet.");
    }

    /// <summary>Passes over a row without numbers, or with an amount below 0.</summary>
    public void AddMails(IEnumerable<Dictionary<string, string>> rows)
    {
        foreach (var row in rows)
        {
            // A missing column throws, while text that is no whole number, such as "5.5", only
            // drops its row.
            if (int.TryParse(row["MailId"], CultureInfo.InvariantCulture, out int id)
                && int.TryParse(row["Value"], CultureInfo.InvariantCulture, out int value) && value >= 0)
                MailBoxConfig.Add(new() { MailId = id, UserId = row["UserId"], Gift = row["Gift"], Value = value });
        }
    }

    public void ClaimGift()
    {
        foreach (var mail in MailBoxConfig)
            if (mail.CanClaimGift()) mail.ClaimGift();
    }
}

public sealed class MailBoxConfig
{
    const string Everybody = "AllUser";

    public int MailId;
    public string UserId = "";
    public string Gift = "";
    public string Title = "";
    public int Value;

    /// <summary>
    /// The MailId alone marks a mail as claimed, so a new gift needs an id that was not used
    /// before.
    /// </summary>
    public bool CanClaimGift() =>
        (UserId == UserProfileDataSave.Instance.ServerId || UserId == Everybody) && !MailBoxDataSave.Instance.HasMailClaimed(MailId);

    /// <summary>A gift that this version does not know counts as taken.</summary>
    public void ClaimGift()
    {
        if (Gift == "Level") RaiseLevel();
        else if (GetGift() is { } type) RewardManager.Instance.AddReward(new GameResource(type, Value), "mail_box", "gift_claim");
        else Log.Error($"MailBoxConfig: Gift type {Gift} is not recognized.");
        // Recorded only after the gift is granted, so an exception while granting leaves the mail
        // claimable.
        MailBoxDataSave.Instance.AddMailClaimed(MailId);
    }

    /// <summary>
    /// The names double as enum member names, so a new one must exist in the enum it is parsed
    /// into, or Enum.Parse throws.
    /// </summary>
    Enum? GetGift() => Gift switch
    {
        "Money" or "Life" => Enum.Parse<CurrencyType>(Gift),
        "Pack" or "Swap" or "Wand" or "IndicatedPack" or "ExtraPack" or "ExtraTime" => Enum.Parse<BoosterType>(Gift),
        "NoAds" or "InfiniteLife" => Enum.Parse<SpecialResourceType>(Gift),
        _ => null,
    };

    void RaiseLevel()
    {
        var profile = UserProfileDataSave.Instance;
        // A mail can only raise the level: a Value of 20 leaves a player at level 25 unchanged.
        if (profile.Level.Value >= Value) return;
        profile.Level.Value = Value;
        profile.SaveData();
    }
}
