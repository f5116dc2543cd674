using System.Numerics;

namespace Tavolix.UiKit;

/// <summary>The reward cell: a picture and an amount, which pop in. A reward of nothing hides it.</summary>
public sealed class SlotReward : SlotBase<GameResource>
{
    const float PopSeconds = 0.15f, PopDelay = 0.1f;

    TweenHandle pop;

    public required Label txtReward { get; init; }
    public bool dontNeedAnim { get; set; }

    public override void InitData(GameResource data)
    {
        Node.IsActive = data.Value > 0;
        if (!Node.IsActive) return;
        base.InitData(data);
        imgIcon!.Picture = PictureOf(data);
        txtReward.Text = TextOf(data);
        if (dontNeedAnim || trsContent is null) return;

        // The cells of a list come one after the other.
        pop.Cancel();
        OnAnimPlay(0);
        pop = Tween.Run(0f, 1f, PopSeconds, OnAnimPlay, Ease.OutBack, owner: this, delay: PopDelay * ShownBefore());
    }

    public void OnAnimPlay(float progress) => trsContent!.LocalScale = new Vector3(progress);

    public static Picture? PictureOf(GameResource reward) =>
        reward.GetSpecificType() is CurrencyType.Money ? ItemGlobalConfig.Instance.GoldRewardIcon : UIItemInfo.GetItemSprite(reward);

    /// <summary>An amount, a duration, or nothing for what is won only once.</summary>
    public static string TextOf(GameResource reward) => reward.Type switch
    {
        ResourceType.None or ResourceType.Currency or ResourceType.Booster => new BigNumber(reward.Value).ToStringUIFloor(),
        _ when UIItemInfo.IsDuration(reward) => TimeUtil.TimeToString(reward.Value, TimeFommat.Keyword),
        _ => "",
    };

    int ShownBefore()
    {
        int count = 0;
        foreach (var sibling in Node.Parent!.Children[..Node.SiblingIndex])
            if (sibling.IsActive && sibling.Get<SlotReward>() is not null) count++;
        return count;
    }
}

/// <summary>A row or grid of reward cells.</summary>
public sealed class MainContentReward : MainContentBase<SlotReward, GameResource>;
