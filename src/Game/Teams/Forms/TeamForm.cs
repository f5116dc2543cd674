/*
 * Supplies the controls and change handling that founding and editing share. A derived form calls
 * AddHead, AddDescription, AddRequiredLevel and AddConfirm while it is being built, and only then
 * adds itself to a node, since OnCreated subscribes to those controls. Changes to logo,
 * description and level all arrive at CheckForChanges, which a form may override.
 */
namespace Tavolix.Teams;

/// <summary>Base of the forms that found and edit a team: logo, description, required level, and a button with a price.</summary>
public abstract class TeamForm : Component
{
    public const float Width = 860;
    public const int LevelText = 4423;
    const int DescriptionText = 4421, DescriptionHint = 4422;

    static readonly int[] levelRequest = [20, 50, 100, 200, 500, 1000];

    public Image imgLogo { get; private set; } = null!;
    public Button btnChooseLogo { get; private set; } = null!;
    public TextInput inputDescription { get; private set; } = null!;
    public Stepper RequiredLevel { get; private set; } = null!;
    public BusyCover popupLoading { get; private set; } = null!;

    /// <summary>
    /// Setting it also swaps the picture and reports a change, so AddHead must have made imgLogo
    /// first.
    /// </summary>
    protected int CurrentLogoId
    {
        get;
        set
        {
            field = value;
            imgLogo.Picture = TeamLogos.Of(value);
            CheckForChanges();
        }
    }

    protected static PlayerResourceManager Purse => PlayerResourceManager.Instance;

    /// <summary>The logo, the description or the required level has changed.</summary>
    protected virtual void CheckForChanges() { }

    /// <summary>
    /// An override has to call this first, or the logo button and the change reports stay dead.
    /// </summary>
    protected override void OnCreated()
    {
        btnChooseLogo.Clicked += HandleChooseLogoButtonClick;
        inputDescription.Changed += _ => CheckForChanges();
        RequiredLevel.Changed += CheckForChanges;
    }

    /// <summary>
    /// The picker stays open after a tap, so this handler may run several times, and the last logo
    /// tapped is the one that remains.
    /// </summary>
    void HandleChooseLogoButtonClick() => PopupChooseLogoUI.Open(CurrentLogoId).OnSelectTeamLogo += HandleLogoSelected;

    void HandleLogoSelected(SpriteByIDModel logo) => CurrentLogoId = logo.id;

    protected static string PriceText(int coins) => $"{coins} <sprite=0>";

    /// <summary>The logo, with room for the name to its right.</summary>
    protected Node AddHead(Place form)
    {
        var head = Kit.Area(form, Width, 240);
        btnChooseLogo = Kit.BareButton(head, Look.Quiet, 230, 230).Left(0);
        imgLogo = Kit.Icon(btnChooseLogo, "teams/logo-1", 180).At(0, 6);
        Kit.Icon(btnChooseLogo, "edit", 84).BottomRight(-16, -8);
        return head;
    }

    /// <summary>
    /// The limit is what the field accepts, not always what the form allows: founding passes 80 and
    /// refuses more than 40 on confirming, while editing passes 200.
    /// </summary>
    protected void AddDescription(Place form, int limit)
    {
        var part = Kit.Area(form, Width, 176);
        Kit.Text(part, DescriptionText).Leftwards().Size(Width - 20, 60).TopLeft(16, 0);
        inputDescription = Kit.Input(part, Width, DescriptionHint, limit).Bottom(0);
    }

    protected void AddRequiredLevel(Place form) => RequiredLevel = Stepper.Build(form, LevelText, levelRequest, "Level");

    /// <summary>The form's button, and the label on it that shows the price.</summary>
    protected (Button, Label) AddConfirm(Shape card, int caption)
    {
        var button = Kit.BareButton(card, Look.Go, 520, 180).Bottom(50);
        Kit.Text(button, caption, Look.Heading with { Size = 54 }).Size(440, 74).Top(14);
        var cost = Kit.Text(button, "", Look.Heading with { Size = 54 }).Size(440, 74).Bottom(22);
        // Made together with the button, because the request that the button starts switches this
        // cover on.
        popupLoading = Kit.Busy(card, radius: 70);
        return (button, cost);
    }
}
