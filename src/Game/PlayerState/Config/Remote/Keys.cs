/*
 * Constant strings that are passed to the remote config lookups, either directly, as the level
 * config does for its test levels, or through RemoteRecord.Read, which expects a JSON record under
 * the key. The string is what gets looked up, not the constant's name, so a constant can be
 * renamed freely while a changed string asks for a different value.
 */
namespace Tavolix.PlayerState;

/// <summary>The names under which the game asks for remote values.</summary>
public static class Keys
{
    /// <summary>
    /// The string differs from the constant's name here and in several others below, so search for
    /// the string when matching a remote value to code.
    /// </summary>
    public const string key_remote_aoa_active = "show_open_ads";
    public const string key_remote_resume_ads_type = "show_open_ads_resume";
    public const string key_remote_aoa_show_first_time_active = "show_open_ads_first_open";
    public const string key_remote_ads_resume_ads_active = "resume_ads";
    public const string key_remote_ads_resume_capping_time = "ads_resume_capping_time";
    public const string key_remote_ads_resume_pause_time = "ads_resume_pause_time";
    public const string key_remote_interstitial_level = "level_show_inter";
    public const string key_remote_interstitial_capping_time = "ads_interval";
    public const string key_remote_inter_reward_interspersed = "inter_reward_interspersed";
    public const string key_remote_inter_reward_interspersed_time = "inter_reward_interspersed_time";
    public const string key_remote_free_ads = "time_free_ads";
    public const string key_remote_mrec_active = "show_mrec_admob";
    public const string key_inter_show_level = "inter_show_level";
    public const string key_inter_show_day = "inter_show_day";
    public const string key_inter_capping = "inter_capping";
    public const string key_win_reward = "win_reward";
    public const string key_back_to_menu = "back_to_menu";
    public const string key_revive_time = "revive_time";
    public const string key_revive_value = "revive_value";
    public const string key_revive_coin = "revive_coin";
    /// <summary>
    /// RemoteRecord.Read puts "key_" before the string in its warnings, so a log line about this
    /// one says key_ads_config.
    /// </summary>
    public const string key_ads_config = "ads_config";
    public const string key_shipper_revive = "shipper_revive";
    public const string key_customer_revive = "customer_revive";
    public const string key_additional_grill = "additional_grill";
    public const string key_fake_ratting = "fake_ratting";
    public const string key_show_ratting = "show_ratting";
    public const string key_enable_localnotification = "enable_localnotification";
    public const string key_modal_start = "modal_start";
    public const string key_skewer_hunt_event = "skewer_hunt_event";
    public const string key_jungle_treasure_event = "jungle_treasure_event";
    public const string key_vurida_event = "vurida_event";
    public const string key_halloween_event = "halloween_event";
    public const string key_battle_pass_event = "battle_pass_event";
    public const string key_battle_pass_session = "battle_pass_session";
    public const string key_mooncake_event = "mooncake_event";
    public const string key_mooncake_season = "mooncake_season";
    /// <summary>
    /// Read as a number, cut to a whole one and clamped between 0 and LevelMaxInConfig minus
    /// LevelMax. With 520 and 500, a remote 35.7 becomes 35 and then 20, while -3 becomes 0.
    /// </summary>
    public const string key_level_test = "level_test";
    public const string key_return_gift = "return_gift";
    public const string key_event_offer = "event_offer";
    /// <summary>
    /// A separate key from the one without the suffix: setting one leaves the other as it is.
    /// </summary>
    public const string key_event_offer_test = "event_offer_test";
    public const string key_event_offer_shop = "event_offer_shop";
    public const string key_event_offer_shop_test = "event_offer_shop_test";
    public const string key_one_rw_booster_camp = "one_rw_booster_camp";
    public const string key_one_rw_camp = "one_rw_camp";
    public const string key_tier_0 = "tier_0";
    public const string key_tier_noads = "tier_noads";
}
