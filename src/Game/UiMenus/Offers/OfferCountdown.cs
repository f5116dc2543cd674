namespace Tavolix.UiMenus;

/// <summary>Writes how long the player's present offer still lasts.</summary>
sealed class OfferCountdown(Label text)
{
    const int Left = 421;

    int shownSeconds = -1;

    /// <returns>Whether it still lasts.</returns>
    public bool Show()
    {
        var left = OfferManager.Instance.TimeToExpireOfferPack;
        int seconds = (int)left.TotalSeconds;
        if (left > TimeSpan.Zero && seconds != shownSeconds) text.SetLocalizeTextFormat(Left, DataTimeHelper.TimeSpanToStringUI(left));
        shownSeconds = seconds;
        return left > TimeSpan.Zero;
    }
}
