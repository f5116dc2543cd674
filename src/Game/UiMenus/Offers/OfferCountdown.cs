namespace Tavolix.UiMenus;

/// <summary>Writes how long the player's present offer still lasts.</summary>
/// <param name="isBare">The time alone, without a word.</param>
sealed class OfferCountdown(Label text, bool isBare = false)
{
    const int Left = 421;

    int shownSeconds = -1;

    /// <returns>Whether it still lasts.</returns>
    public bool Show()
    {
        var left = OfferManager.Instance.TimeToExpireOfferPack;
        int seconds = (int)left.TotalSeconds;
        if (left > TimeSpan.Zero && seconds != shownSeconds) Write(DataTimeHelper.TimeSpanToStringUI(left));
        shownSeconds = seconds;
        return left > TimeSpan.Zero;
    }

    void Write(string time)
    {
        if (isBare) text.Text = time;
        else text.SetLocalizeTextFormat(Left, time);
    }
}
