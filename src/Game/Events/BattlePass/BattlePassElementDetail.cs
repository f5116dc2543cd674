using R3;

namespace Tavolix.Events;

/// <summary>One reward of the pass, on a ticket: waiting, locked, ready to claim or claimed.</summary>
public sealed class BattlePassElementDetail : Component
{
    public required BattlePassDetail BattlePassDetail { get; init; }
    public required RewardRing Prize { get; init; }
    public required Image lockTransform { get; init; }
    public required Node lightFrame { get; init; }
    public required Node receivedObject { get; init; }

    /// <summary>Made when it is first offered: most tickets of an opening never are.</summary>
    public Button? buttonReceive { get; private set; }

    static BattlePassManager Pass => BattlePassManager.Instance;

    public static BattlePassElementDetail Build(Node row, BattlePassDetail detail)
    {
        bool isPremium = detail.battlePassType == BattlePassType.Premium;
        var cell = Kit.Area(row, 350, 200).Named($"{detail.battlePassType}");
        var light = Kit.Icon(cell, "pass/ticket-glow").NativeSize();
        Kit.Icon(cell, isPremium ? "pass/ticket-premium" : "pass/ticket-free").NativeSize();
        var prize = RewardRing.Build(cell, 200, iconSize: 144).At(0, 14);
        prize.Node.LocalScale = new(1.14f);
        prize.Show(detail.rewards, detail.isButton ? detail.icon : null);
        var received = Kit.Icon(cell, "pass/ticket-used").NativeSize();
        return cell.Add(new BattlePassElementDetail
        {
            BattlePassDetail = detail,
            Prize = prize,
            lightFrame = light.Node,
            receivedObject = received.Node,
            lockTransform = Kit.Icon(cell, "lock", 84).TopRight(-18, -20).Turn(-10),
        });
    }

    protected override void OnCreated() => Prize.showRewardDetailBtn.SetOnClickDestination(ShowRewardDetail).RegisterTo(Life);

    /// <param name="isOffered">Whether to offer the reward at once, if it can be claimed.</param>
    public void Init(bool isOffered)
    {
        receivedObject.IsActive = Pass.IsClaimed(BattlePassDetail);
        Prize.showRewardDetailBtn.IsInteractable = !receivedObject.IsActive;
        lockTransform.Node.IsActive = Pass.IsLocked(BattlePassDetail);
        lightFrame.IsActive = false;
        buttonReceive?.Node.Destroy();
        buttonReceive = null;
        if (isOffered) SetUpEventButtonReceive();
    }

    /// <summary>Offers the reward, if it can be claimed.</summary>
    public void SetUpEventButtonReceive()
    {
        if (buttonReceive is not null || !Pass.CanClaim(BattlePassDetail)) return;
        buttonReceive = Kit.BareButton(this, Look.Go, 250, 72).Bottom(-42);
        Kit.Text(buttonReceive, Words.Claim, Look.Number with { Size = 42 }).Fill(new Edges(20, 0, 20, 10));
        buttonReceive.SetOnClickDestination(ClaimReward).RegisterTo(buttonReceive.Life);
        Present(buttonReceive.Node).Forget();

        async Task Present(Node button)
        {
            await button.PopIn(0.3f);
            lightFrame.IsActive = buttonReceive is not null;
        }
    }

    /// <summary>Breaks the lock and offers the reward, once premium has been bought.</summary>
    public void UnlockElement()
    {
        SetUpEventButtonReceive();
        FlyingLock.Break(lockTransform).Forget();
    }

    public Task ClaimReward()
    {
        if (!Pass.Claim(BattlePassDetail)) return Task.CompletedTask;
        Init(isOffered: false);
        return RewardManager.Instance.ShowReward();
    }

    Task ShowRewardDetail()
    {
        // The first premium ticket is a way to the purchase too.
        if (BattlePassDetail.rewardIndex == 0 && Pass.IsLocked(BattlePassDetail) && Pass.IsPremiumOnSale) return BattlePassMain.OnPremiumPass();
        Prize.ShowRewardDetail();
        return Task.CompletedTask;
    }
}
