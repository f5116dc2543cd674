namespace Tavolix.UiMenus;

/// <summary>
/// Lives, or the time for which they are endless; and when the next one comes. It is asked every frame and writes only what
/// has changed.
/// </summary>
public sealed class UICurrenctLife : UICurrency
{
    const string Overdue = "--:--:--";

    int? shownLives;
    ShownTime endless, nextLife;

    /// <summary>Shows what the player has. Otherwise, as long as lives are missing, one more: that of the level being played.</summary>
    public bool showRerealLife;
    /// <summary>Holds the time to the next life; gone while none is on its way.</summary>
    public Node? TimeRemain;
    public Label TimeRemainCount = null!;

    public bool LastHasInfiniteLife { get; private set; }

    static PlayerResourceManager Held => PlayerResourceManager.Instance;

    protected override void OnFrame() => CheckInfiniteLife();

    public void CheckInfiniteLife()
    {
        bool isEndless = Held.HasInfiniteLife;
        if (isEndless) SetInfiniteLife(Held.InfinityLifeExpire);
        else ShowLives();
        LastHasInfiniteLife = isEndless;
        SetTimeRemain();
    }

    public void SetInfiniteLife(TimeSpan expireTime)
    {
        if (!LastHasInfiniteLife) imgIcon.Picture = ItemGlobalConfig.Instance.GetItemSprite(SpecialResourceType.InfiniteLife);
        shownLives = null;
        endless.Write(txtResource, expireTime);
        ShowAddButton(false);
    }

    void ShowLives()
    {
        if (LastHasInfiniteLife) imgIcon.Picture = ItemGlobalConfig.Instance.GetItemSprite(currencyType);
        endless = default;
        int lives = (int)MathF.Round(resourceValue);
        if (!showRerealLife && resourceValue < FullLife) lives++;
        if (lives != shownLives)
        {
            shownLives = lives;
            txtResource.Text = $"{lives}";
        }
        ShowAddButton(resourceValue < FullLife);
    }

    public void SetTimeRemain()
    {
        if (TimeRemain is null) return;
        TimeRemain.IsActive = !LastHasInfiniteLife && !Held.HasFullLife;
        if (!TimeRemain.IsActive) return;
        var left = Held.TimeToNextLife;
        if (left >= TimeSpan.Zero) nextLife.Write(TimeRemainCount, left);
        else
        {
            TimeRemainCount.Text = Overdue;
            nextLife = default;
        }
    }

    public override void OnResourceValueChange(float value)
    {
        if (Held.HasInfiniteLife) return;
        base.OnResourceValueChange(value);
        shownLives = null;
    }

    void ShowAddButton(bool show)
    {
        if (markToggleAddBtn) btnAdd!.Node.IsActive = show;
    }

    struct ShownTime
    {
        int? seconds;

        public void Write(Label label, TimeSpan left)
        {
            int now = (int)left.TotalSeconds;
            if (now == seconds) return;
            seconds = now;
            label.Text = DataTimeHelper.TimeSpanToStringUI(left);
        }
    }
}
