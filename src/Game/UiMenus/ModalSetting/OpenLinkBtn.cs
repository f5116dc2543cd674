/*
 * Buttons that open a web page, and a variant for social networks that can also pay a gift. Link
 * is read at the click, so Setup may run before or after the handler is attached. OpenURL is
 * virtual, so the handler attached in OnFirstRun reaches the override in SocialNetworkBtn. The
 * gift and its badge share one saved flag, FacebookClaimResource.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>Opens a page in the system's browser.</summary>
public class OpenLinkBtn : Component
{
    public required Button OpenUrlBtn { get; init; }
    public string Link { get; private set; } = "";

    public void Setup(string url) => Link = url;

    protected override void OnFirstRun() => OpenUrlBtn.SetOnClickDestination(OpenURL).RegisterTo(Life);

    public virtual void OpenURL()
    {
        if (string.IsNullOrEmpty(Link)) Log.Warning("Link is empty or null.");
        else World.Current.OpenPage(Link);
    }
}

/// <summary>Leads to the game's page on a social network. One of them thanks the player with coins, once.</summary>
public sealed class SocialNetworkBtn : OpenLinkBtn
{
    /// <summary>
    /// Used for the badge text, the coin effect and the amount added, so the three cannot differ.
    /// </summary>
    const int Gift = 40;

    public required SocialNetwork SocialNetwork { get; init; }

    public static SocialNetworkBtn Build(Place parent, SocialNetworkLink link)
    {
        var button = Kit.Button(parent, Look.Second, $"{link.socialNetwork}", width: 240, height: 84);
        var social = button.Node.Add(new SocialNetworkBtn { OpenUrlBtn = button, SocialNetwork = link.socialNetwork });
        social.Setup(link.link);
        // Other networks get a plain link, without a badge to poll.
        if (link.socialNetwork != SocialNetwork.Facebook) return social;
        var gift = Kit.Note(button, $"+{Gift} <sprite=0>", Look.Warning).TopRight(-12, -28).Hidden();
        button.Node.Add(new FacebookClaimResourceNotification { MainNotification = gift.Node });
        return social;
    }

    public override void OpenURL()
    {
        base.OpenURL();
        var save = GamePersistentDataSave.Instance;
        // Without the saved flag each press would pay again.
        if (SocialNetwork != SocialNetwork.Facebook || save.FacebookClaimResource) return;
        ActivityBlockContext.Events.PlayUICoinEffect?.Invoke(Gift, Node.Position);
        PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, Gift);
        // Set before SaveData so that the save contains it. The badge polls the same flag and goes
        // out by itself.
        save.FacebookClaimResource = true;
        save.SaveData();
    }
}

/// <summary>Shows the coins that the link gives, until the player has got them.</summary>
public sealed class FacebookClaimResourceNotification : PolledNotification
{
    public override bool IsShow => !GamePersistentDataSave.Instance.FacebookClaimResource;
}
