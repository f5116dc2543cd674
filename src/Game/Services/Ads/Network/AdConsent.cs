namespace Tavolix.Services;

/// <summary>Whether adverts may be chosen by the player's progress. Asked once, before the first advert of any controller.</summary>
public static class AdConsent
{
    public const string Key = "ads_consent";
    public static readonly Question Question = new(Title: 2702, Text: 2703, Icon: "ad");

    static readonly PerWorld<Task<bool>?> asking = new(() => null);

    public static Task<bool> Ask() =>
        World.Current.Preferences.Has(Key) ? Task.FromResult(World.Current.Preferences.GetInt(Key) == 1) : asking.Value ??= AskPlayer();

    static async Task<bool> AskPlayer()
    {
        bool agrees = await ActivityQuestionContext.Ask(Question);
        World.Current.Preferences.SetInt(Key, agrees ? 1 : 0);
        return agrees;
    }
}
