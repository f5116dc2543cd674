/*
 * Builds a tappable prize for a stage's row, which hands over the stage's config through Init.
 * Until then a tap does nothing; afterwards the config decides whether the tooltip holds the
 * rewards, a description or both, or does not open.
 */
using R3;

namespace Tavolix.Events;

/// <summary>A stage's prize: its one reward, or the picture of its bundle. A tap tells more about it.</summary>
public sealed class RodudiVoduSlotBtn : Component
{
    RodudiVoduDataConfig? data;

    public required Button btn { get; init; }
    public required RewardRing Prize { get; init; }

    protected override void OnCreated()
    {
        btn.SetOnClickDestination(OnSlotBtn).RegisterTo(Life);
        Prize.showRewardDetailBtn.SetOnClickDestination(OnSlotBtn).RegisterTo(Life);
    }

    public void Init(RodudiVoduDataConfig config)
    {
        data = config;
        // Null lets the ring draw the single reward itself; with three rewards, say, one picture
        // stands for them all.
        Prize.Show(config.rewards, config.rewards.Count == 1 ? null : config.isSpecialIcon ? config.specialIcon : Kit.Picture("gift"));
    }

    void OnSlotBtn()
    {
        if (data is null) return;
        string? description = data is { isShowDescription: true, descriptionTextID: not -1 } ? Kit.Text(data.descriptionTextID) : null;
        if (description is null && !data.isShowRewardList) return;
        Tooltip.Show(this, data.isShowRewardList ? data.rewards : [], description, new(IsBelow: true, StaysWhenTapped: true));
    }

    public static RodudiVoduSlotBtn Build(Place parent, float size)
    {
        var body = Kit.Area(parent, size, size).Named("Prize").Add(new ColorRect { Color = default });
        var prize = RewardRing.Build(body, RewardRing.Cell, iconSize: RewardRing.Cell);
        // Laid out at the ring's cell size, then scaled as a whole: a size of 140 gives 140 / 150,
        // about 0.93.
        prize.Node.LocalScale = new(size / RewardRing.Cell);
        return body.Node.Add(new RodudiVoduSlotBtn { btn = body.Add<Button>(), Prize = prize });
    }
}
