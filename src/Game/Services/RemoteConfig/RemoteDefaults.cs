/*
 * Supplies the last fallback for remote values: FirebaseRemoteConfigManager.GetValues calls Text
 * when neither the last answer nor the shipped file has the key. Text writes the stored object
 * independently of the device's language, so true becomes "True" and 10 becomes "10", which
 * ConfigValue can parse back. Fits judges a text from elsewhere by the type of the default in the
 * same table: where that is an int, "7.5" passes and "abc" fails.
 */
using System.Globalization;

namespace Tavolix.Services;

/// <summary>The remote values that hold when neither the servers nor the shipped file give one.</summary>
static class RemoteDefaults
{
    /// <summary>Reads as a record with the values of its constructor.</summary>
    const string AsConstructed = "{}";

    /// <summary>
    /// The type of an entry matters as much as its value. A bool or int makes Fits demand a flag or
    /// a finite number, while a string lets any text pass, as does a key missing here. Writing "10"
    /// for 10 would leave Text unchanged but switch that check off, and so would a double, since
    /// Fits tests for bool and int alone. A key entered twice raises no error; the later value
    /// wins.
    /// </summary>
    static readonly Dictionary<string, object> values = new()
    {
        [Keys.key_remote_aoa_active] = true,
        [Keys.key_remote_resume_ads_type] = false,
        [Keys.key_remote_aoa_show_first_time_active] = false,
        [Keys.key_remote_ads_resume_ads_active] = false,
        [Keys.key_remote_ads_resume_capping_time] = 10,
        [Keys.key_remote_ads_resume_pause_time] = 5,
        [Keys.key_remote_interstitial_level] = 3,
        [Keys.key_remote_interstitial_capping_time] = 25,
        [Keys.key_remote_inter_reward_interspersed] = true,
        [Keys.key_remote_inter_reward_interspersed_time] = 5,
        [Keys.key_remote_free_ads] = 1,
        [Keys.key_remote_mrec_active] = false,
        [Keys.key_inter_show_level] = 6,
        [Keys.key_inter_show_day] = 0,
        [Keys.key_inter_capping] = 135,
        [Keys.key_win_reward] = 40,
        [Keys.key_back_to_menu] = 6,
        [Keys.key_revive_time] = 45,
        [Keys.key_revive_value] = FieldJson.Write(new ReviveValue(60, 1000)),
        [Keys.key_revive_coin] = 600,
        [Keys.key_ads_config] = AsConstructed,
        [Keys.key_shipper_revive] = AsConstructed,
        [Keys.key_additional_grill] = AsConstructed,
        [Keys.key_fake_ratting] = 0,
        [Keys.key_show_ratting] = false,
        [Keys.key_enable_localnotification] = false,
        [Keys.key_modal_start] = AsConstructed,
        [Keys.key_skewer_hunt_event] = AsConstructed,
        [Keys.key_jungle_treasure_event] = AsConstructed,
        [Keys.key_vurida_event] = AsConstructed,
        [Keys.key_halloween_event] = AsConstructed,
        [Keys.key_battle_pass_event] = AsConstructed,
        [Keys.key_battle_pass_session] = 0,
        [Keys.key_mooncake_event] = AsConstructed,
        [Keys.key_mooncake_season] = 0,
        [Keys.key_level_test] = 0,
        [Keys.key_return_gift] = false,
        [Keys.key_event_offer] = AsConstructed,
        [Keys.key_one_rw_booster_camp] = "",
        [Keys.key_one_rw_camp] = "",
        [Keys.key_tier_0] = "",
        [Keys.key_tier_noads] = "",
    };

    /// <summary>Empty for a key without a default.</summary>
    public static string Text(string key) => string.Create(CultureInfo.InvariantCulture, $"{values.GetValueOrDefault(key)}");

    /// <summary>Whether the text is a number or a flag where the default is one. Records are checked by their readers.</summary>
    public static bool Fits(string key, string text) => values.GetValueOrDefault(key) switch
    {
        bool => new ConfigValue(text).Flag is not null,
        int => new ConfigValue(text).Number is not null,
        _ => true,
    };
}
