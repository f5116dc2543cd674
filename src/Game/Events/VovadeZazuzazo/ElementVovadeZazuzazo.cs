using System.Numerics;

namespace Tavolix.Events;

/// <summary>One pan of the chain: what lies in it, and a button that is locked until the pan is the first.</summary>
public sealed class ElementVovadeZazuzazo : Component
{
    public required Button receiveItemBtn { get; init; }
    public required Label Caption { get; init; }
    /// <summary>Lies over the green button on a pan that costs an advert.</summary>
    public required Node yellowButton { get; init; }
    public required Image Pan { get; init; }
    public required RewardRing Prize { get; init; }
    public required Image lockTransform { get; init; }
    /// <summary>Shines behind the pan that can be taken.</summary>
    public required Node Light { get; init; }

    /// <summary>None beyond the chain's end.</summary>
    public VovadeZazuzazoRewardConfig? vovadeZazuzazoRewardConfig { get; private set; }

    public static ElementVovadeZazuzazo Build(Place ground)
    {
        const float width = 290, height = 96;
        var place = Kit.Area(ground, 400, 400).Named("Pan");
        var light = Kit.Icon(place, "vovade/shine").NativeSize().At(0, 34);
        light.Add<ScaleLoopFollowCurve>().Duration = 1.4f;
        var pan = Kit.Icon(place, "vovade/pan").NativeSize().At(0, 34);
        var prize = RewardRing.Build(place, 250, iconSize: 146).At(0, 42);
        prize.Node.LocalScale = new(1.38f);
        prize.DetailCellSize = static count => count switch { <= 1 => 150, 2 => 140, 3 => 120, _ => 80 };
        var button = Kit.BareButton(place, Look.Go, width, height).Bottom(30);
        button.Add<Group>();
        var yellow = Kit.Body(button, width, height, Look.Reward.ForHeight(height));
        Kit.Icon(yellow, "ad", 78).Left(-20, 6).Turn(8);
        return place.Add(new ElementVovadeZazuzazo
        {
            receiveItemBtn = button,
            yellowButton = yellow.Node,
            Caption = Kit.Text(button, "", Look.Number).Fill(new Edges(58, 4, 58, 14)),
            Pan = pan,
            Prize = prize,
            lockTransform = Kit.Icon(place, "lock", 86).At(142, -108).Turn(-10),
            Light = light.Node,
        });
    }

    protected override void OnCreated() => Prize.showRewardDetailBtn.Clicked += Prize.ShowRewardDetail;

    /// <param name="pan">None shows the end of the chain.</param>
    public void Init(VovadeZazuzazoRewardConfig? pan)
    {
        vovadeZazuzazoRewardConfig = pan;
        Node.LocalScale = receiveItemBtn.Node.LocalScale = Vector3.One;
        Prize.Node.IsActive = receiveItemBtn.Node.IsActive = lockTransform.Node.IsActive = pan is not null;
        Pan.Picture = Kit.Picture(pan is null ? "vovade/pan-end" : pan.isIAP ? "vovade/pan-gold" : "vovade/pan");
        SetFirst(false);
        if (pan is null) return;
        Prize.Show(pan.rewards, pan.isButton ? pan.icon : null);
        yellowButton.IsActive = pan is { isIAP: false, isRewardAds: true };
        Caption.Text = pan.isIAP ? ShopGlobalConfig.Instance.GetShopPackageDataConfig(pan.packageName)?.StorePrice() ?? "" : Kit.Text(Words.Free);
    }

    /// <summary>Makes it the pan to take. Its lock flies off after the delay.</summary>
    public async Task UnlockElement(int delayMs, CancellationToken end)
    {
        if (vovadeZazuzazoRewardConfig is null) return;
        SetFirst(true);
        await Wait.Ms(delayMs, end);
        await FlyingLock.Break(lockTransform);
    }

    /// <summary>Slides to a place of the row.</summary>
    public void ResetPosition(Vector2 position) => Tween.Run(Node.Rect.Offset, position, 0.3f, at => Node.Rect.Offset = at, Ease.OutBack, this);

    // Through a group, so that a waiting button keeps its colour.
    void SetFirst(bool isFirst) => Light.IsActive = receiveItemBtn.Get<Group>()!.IsInteractable = isFirst;
}
