/*
 * Gathers name, logo, description, size and level and asks TeamManager to create the team.
 * CreateTeam checks the username, the money and then the fields, stopping at the first failure.
 * CreateClan's result switches the busy cover on, and Ended takes the price, clears the form and
 * moves on to the new team's page.
 */
namespace Tavolix.Teams;

/// <summary>Founds a team. The price follows its size, and is taken once the team exists.</summary>
public sealed class TeamCreateUI : TeamForm
{
    public const int NameText = 4420, ShortestName = 3, LongestName = 15, LongestDescription = 40;
    const int NameTooShort = 254, NameTooLong = 255, DescriptionTooLong = 256, Ready = 257, Create = 4011, SizeText = 4424, NameHint = 4425;
    const int FirstLogo = 1, UsualLevel = 50;

    /// <summary>
    /// The two arrays are paired by position, so they must keep the same length and order: index 1
    /// is a team of 30 for 4000.
    /// </summary>
    static readonly int[] teamSize = [20, 30, 40, 50], priceCreate = [3000, 4000, 5500, 6500];

    public TextInput inputTeamName { get; private set; } = null!;
    public Stepper TeamSize { get; private set; } = null!;
    public Button btnCreate { get; private set; } = null!;
    public Label txtCreateCost { get; private set; } = null!;

    int Price => priceCreate[TeamSize.Index];

    public static TeamCreateUI Build(Node panel)
    {
        var card = Kit.Card(panel, TabPage.Width, 1130).Top(0);
        var form = Kit.Column(card, Width, 790, spacing: 30).Top(56);
        var create = new TeamCreateUI();
        var head = create.AddHead(form);
        Kit.Text(head, NameText).Leftwards().Size(570, 60).TopRight(14, 30);
        // The fields take more than is allowed, so that the player is told the limit and does not run into it.
        create.inputTeamName = Kit.Input(head, 600, NameHint, 2 * LongestName).BottomRight(0, 36);
        create.AddDescription(form, 2 * LongestDescription);
        create.TeamSize = Stepper.Build(form, SizeText, teamSize, "Size");
        create.AddRequiredLevel(form);
        (create.btnCreate, create.txtCreateCost) = create.AddConfirm(card, Create);
        // Added last, because OnCreated uses the controls made above.
        return panel.Add(create);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        TeamSize.Changed += UpdateCreateCost;
        btnCreate.Clicked += CreateTeam;
        inputTeamName.Submitted += _ => CallLater(0, inputDescription.Focus);
        // Comes after the subscriptions, so that setting the size raises Changed and fills in the
        // price label for the first time.
        Reset();
    }

    void UpdateCreateCost() => txtCreateCost.Text = PriceText(Price);

    void CreateTeam()
    {
        string name = inputTeamName.Text;
        string description = inputDescription.Text;
        // Kept for Ended, so that the amount checked here is the amount taken, whatever the
        // stepper shows by then.
        int price = Price;
        if (!TeamManager.Ins.CheckUsername()) return;
        // Money is checked before the fields, so a player who cannot pay is sent to the shop
        // without first correcting the form.
        if (!Purse.IsEnoughResourceValue(CurrencyType.Money, price)) ScreenHomeContext.Events.ShowModalShop?.Invoke();
        else if (string.IsNullOrWhiteSpace(name)) PointAt(inputTeamName, "Team name cannot be empty!");
        else if (name.Length < ShortestName) Reject(inputTeamName, NameTooShort);
        else if (name.Length > LongestName) Reject(inputTeamName, NameTooLong);
        else if (string.IsNullOrWhiteSpace(description)) PointAt(inputDescription, "Description cannot be empty!");
        else if (description.Length > LongestDescription) Reject(inputDescription, DescriptionTooLong);
        else popupLoading.IsBusy = TeamManager.Ins.CreateClan(name, description, CurrentLogoId, TeamSize.Value, RequiredLevel.Value, Ended);

        void Ended(bool isCreated, ClanData? team)
        {
            if (isCreated)
            {
                Purse.SubResourceValue(CurrencyType.Money, price);
                TeamAlert.Show(Ready);
            }
            // The payment above must happen even if the form is gone by now; only what touches the
            // form is skipped.
            if (IsDestroyed) return;
            popupLoading.IsBusy = false;
            // Without team data there is no page to open, and the entries stay as they are.
            if (team is null) return;
            Reset();
            HomeTeamTabUI.Instance!.SwitchToTeamInfo(team.clanId);
        }
    }

    void Reset()
    {
        inputTeamName.Text = "";
        inputDescription.Text = "";
        CurrentLogoId = FirstLogo;
        TeamSize.Value = teamSize[0];
        RequiredLevel.Value = UsualLevel;
    }

    static void PointAt(TextInput field, string why)
    {
        // The reason goes to the log only. What the player notices is the focus moving to the
        // field.
        Log.Warning(why);
        field.Focus();
    }

    static void Reject(TextInput field, int why)
    {
        TeamAlert.Show(why);
        field.Focus();
    }
}
