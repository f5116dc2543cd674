using R3;

namespace Tavolix.Events;

/// <summary>A stage's prize: its one reward, or the picture of its bundle. A tap tells more about it.</summary>
public sealed class RodudiVoduSlotBtn : Component
{
    RodudiVoduDataConfig? data;

    public required Button btn { get; init; }
    public required SlotReward singleReward { get; init; }
    public required Image multiReward { get; init; }

    protected override void OnCreated() => btn.SetOnClickDestination(OnSlotBtn).RegisterTo(Life);

    public void Init(RodudiVoduDataConfig config)
    {
        data = config;
        bool isSingle = config.rewards.Count == 1;
        (singleReward.Node.IsActive, multiReward.Node.IsActive) = (isSingle, !isSingle);
        if (isSingle) singleReward.InitData(config.rewards[0]);
        else multiReward.Picture = config.isSpecialIcon ? config.specialIcon : Kit.Picture("gift");
    }

    void OnSlotBtn()
    {
        if (data is null) return;
        string? description = data is { isShowDescription: true, descriptionTextID: not -1 } ? Kit.Text(data.descriptionTextID) : null;
        if (description is not null || data.isShowRewardList) Tooltip.Show(this, data.isShowRewardList ? data.rewards : [], description);
    }

    public static RodudiVoduSlotBtn Build(Place parent, float size)
    {
        var body = Kit.Area(parent, size, size).Named("Prize").Add(new ColorRect { Color = default });
        return body.Node.Add(new RodudiVoduSlotBtn
        {
            btn = body.Add<Button>(),
            singleReward = Kit.Reward(body, size, onTile: false),
            multiReward = Kit.Icon(body, "gift", size),
        });
    }
}
