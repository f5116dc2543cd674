/*
 * Reads and writes the current world's preferences through short static calls. The readers write a
 * missing key before they read it, so even a read can change what is stored.
 */
namespace Tavolix.Foundation;

// Reading a key that is absent stores its default.
public static partial class GameHelper
{
    static Preferences Preferences => World.Current.Preferences;

    /// <summary>
    /// Adds vl to the stored number; a negative vl subtracts.
    /// </summary>
    public static void PlayerPrefChange_Int(string key, int vl) => Preferences.SetInt(key, Preferences.GetInt(key) + vl);
    public static void PlayerPref_SetInt(string key, int v) => Preferences.SetInt(key, v);
    public static void PlayerPref_SetString(string key, string v) => Preferences.SetText(key, v);

    public static int PlayerPref_int(string key, int v = 0)
    {
        // The first default wins: after a read of an absent key with 1, a later read with 0 still
        // gives 1.
        if (!Preferences.Has(key)) Preferences.SetInt(key, v);
        return Preferences.GetInt(key);
    }

    public static float PlayerPref_float(string key, float v = 0)
    {
        if (!Preferences.Has(key)) Preferences.SetFloat(key, v);
        return Preferences.GetFloat(key);
    }

    public static string PlayerPref_string(string key, string v = "")
    {
        if (!Preferences.Has(key)) Preferences.SetText(key, v);
        return Preferences.GetText(key);
    }

    /// <summary>
    /// Matters only while the key is absent; a stored 0 stays 0.
    /// </summary>
    public static int PlayerPref_int_one(string key) => PlayerPref_int(key, 1);
    public static string PlayerPref_string_num(string key) => PlayerPref_string(key, "0");
}
