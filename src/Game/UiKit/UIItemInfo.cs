/*
 * Shows one reward or ware as a picture with an amount, and maps a resource to its picture, scale
 * and amount text. Init takes a single resource and hides the info button; InitSpecial takes a
 * bundle, keeps its contents and shows the button, whose click passes them to ShowInfo. A missing
 * picture or label is skipped. The templates at the end build the same 160 unit square for both
 * classes, which differ only in FormatAmount.
 */
using System.Globalization;
using System.Numerics;

namespace Tavolix.UiKit;

/// <summary>One thing that can be won or bought: its picture and how much of it. Any of its parts may be missing.</summary>
public class UIItemInfo : CachedComponent
{
    /// <summary>
    /// The info button's present click handler, kept so that the next bundle can replace it instead
    /// of adding a second one.
    /// </summary>
    IDisposable? click;

    public Image? ImageItem { get; set; }
    public Label? TxtItemAmount { get; set; }
    /// <summary>Tells what a bundle holds.</summary>
    public Button? ButtonShowInfo { get; set; }
    public GameResource[]? SpecialGameResource { get; private set; }

    /// <summary>
    /// Single resources and bundles both come through here, so one override changes both. Durations
    /// and resources without an amount do not pass it.
    /// </summary>
    public virtual string FormatAmount(int amount) => amount.ToString(CultureInfo.InvariantCulture);

    public void Init(GameResource gameResource)
    {
        if (ButtonShowInfo is not null) ButtonShowInfo.Node.IsActive = false;
        SetIcon(gameResource);
        SetAmountText(gameResource);
    }

    /// <summary>Shows several things as one.</summary>
    public void InitSpecial(GameResource[] gameResource, Picture specialIcon, int amount)
    {
        SpecialGameResource = gameResource;
        SetIconSpecial(specialIcon);
        SetAmountTextSpecial(amount);
    }

    public void SetIcon(GameResource gameResource)
    {
        if (ImageItem is null) return;
        ImageItem.Picture = GetItemSprite(gameResource);
        // Set on every call, so that a view used again does not keep the 1.7 of an avatar it
        // showed before.
        ImageItem.Node.LocalScale = GetItemScale(gameResource);
    }

    public void SetAmountText(GameResource gameResource)
    {
        // Null leaves the label's old text standing, while an empty string clears it.
        if (AmountText(gameResource) is { } text) TxtItemAmount?.Text = text;
    }

    public void SetIconSpecial(Picture specialIcon)
    {
        // Without a picture the button is neither shown nor wired. With one, the button must be
        // there too.
        if (ImageItem is null) return;
        ImageItem.Picture = specialIcon;
        ImageItem.Node.LocalScale = Vector3.One;
        ButtonShowInfo!.Node.IsActive = true;
        click?.Dispose();
        click = ButtonShowInfo.SetOnClickDestination(OnClickShowInfo);
    }

    public void SetAmountTextSpecial(int amount) => TxtItemAmount?.Text = FormatAmount(amount);

    public void OnClickShowInfo()
    {
        // An empty or missing bundle raises nothing, nor does a click while nobody listens.
        if (SpecialGameResource is { Length: > 0 }) ActivityBlockContext.Events.ShowInfo?.Invoke(true, SpecialGameResource, Transform.Position);
    }

    /// <summary>
    /// The single values must stand before the type pattern SpecialResourceType, which would match
    /// them as well. Null and other types give no picture.
    /// </summary>
    public static Picture? GetItemSprite(GameResource resource) => resource.GetSpecificType() switch
    {
        // The amount of these three is the number of the frame, avatar or name effect.
        SpecialResourceType.FrameProfile => ProfileGlobalConfig.Instance.GetFrameRewardSprite(resource.IntValue),
        SpecialResourceType.AvatarProfile => ProfileGlobalConfig.Instance.GetAvatarRewardSprite(resource.IntValue),
        SpecialResourceType.NameProfile => EffectNameGlobalConfig.Instance.GetEffectNameSprite(resource.IntValue),
        SpecialResourceType special => ItemGlobalConfig.Instance.GetItemSprite(special),
        BoosterType booster => ItemGlobalConfig.Instance.GetItemSprite(booster),
        CurrencyType currency => ItemGlobalConfig.Instance.GetItemSprite(currency),
        _ => null,
    };

    public static Vector3 GetItemScale(GameResource resource) => new(resource.GetSpecificType() switch
    {
        SpecialResourceType.FrameProfile or SpecialResourceType.AvatarProfile => 1.7f,
        SpecialResourceType.NameProfile => 1.2f,
        _ => 1,
    });

    /// <summary>Whether its amount is a number of seconds.</summary>
    public static bool IsDuration(GameResource resource) => resource.GetSpecificType() is SpecialResourceType.InfiniteLife
        or SpecialResourceType.InfiniteExtraReward or SpecialResourceType.InfiniteExtraTime or SpecialResourceType.InfiniteExtraPack;

    /// <summary>
    /// The order decides: types whose number is no quantity give an empty text, durations are
    /// written as time, and the rest is counted. An avatar with IntValue 5 thus shows picture 5 and
    /// no "5".
    /// </summary>
    string? AmountText(GameResource resource) => resource.GetSpecificType() switch
    {
        null => null,
        SpecialResourceType.NoAds or SpecialResourceType.Vip or SpecialResourceType.BattlePass or SpecialResourceType.FrameProfile
            or SpecialResourceType.AvatarProfile or SpecialResourceType.NameProfile => "",
        _ when IsDuration(resource) => TimeUtil.TimeToString(resource.Value, TimeFommat.Keyword),
        _ => FormatAmount(resource.IntValue),
    };

    [Template(nameof(UIItemInfo))]
    static UIItemInfo Build() => Build<UIItemInfo>();

    [Template(nameof(UIItemInfo_WithX))]
    static UIItemInfo_WithX BuildWithX() => Build<UIItemInfo_WithX>();

    static T Build<T>() where T : UIItemInfo, new()
    {
        var node = new Node(typeof(T).Name);
        node.Rect.Size = new Vector2(160);
        // The parts are set before Add, so the component has them from the moment it joins the
        // node. The button's negative distances let it stick out 10 units past the upper right
        // corner.
        return node.Add(new T
        {
            ImageItem = Kit.Icon(node, "gift", 120).Top(0),
            TxtItemAmount = Kit.Text(node, "", Look.Small).Size(180, 50).Bottom(0),
            ButtonShowInfo = Kit.InfoButton(node, 60).TopRight(-10, -10).Hidden(),
        });
    }
}

/// <summary>The same with "x3" for three.</summary>
public sealed class UIItemInfo_WithX : UIItemInfo
{
    public override string FormatAmount(int amount) => $"x{base.FormatAmount(amount)}";
}
