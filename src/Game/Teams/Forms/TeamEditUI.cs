/*
 * Edits the current team and offers the save button only while something differs from the saved
 * state. LoadCurrentTeamInfo fills the controls and records them in saved; after that, each change
 * reported by TeamForm compares Entered with it. SaveTeamChanges sends a snapshot, and on success
 * Ended takes the fee and makes that snapshot the new saved state.
 */
namespace Tavolix.Teams;

/// <summary>Lets the leader change logo, description and required level for a fee, which is taken once the change is made.</summary>
public sealed class TeamEditUI : TeamForm
{
    public const int CHANGE_COST = 1000, UpdateFailed = 260;
    const int DescriptionMissing = 258, Updated = 259, Save = 1014, Title = 4426;
    /// <summary>As much as the server stores.</summary>
    const int LongestDescription = 200;

    (string Description, int Logo, int Level) saved;

    public Label lblName { get; private set; } = null!;
    public Button btnSave { get; private set; } = null!;
    public Label txtSaveCost { get; private set; } = null!;

    (string Description, int Logo, int Level) Entered => (inputDescription.Text, CurrentLogoId, RequiredLevel.Value);

    protected override void OnCreated()
    {
        base.OnCreated();
        btnSave.Clicked += SaveTeamChanges;
        LoadCurrentTeamInfo();
    }

    void LoadCurrentTeamInfo()
    {
        if (TeamManager.Ins.currentUserClanData?.cl is { } team)
        {
            lblName.Text = team.n;
            inputDescription.Text = team.des;
            CurrentLogoId = team.a;
            RequiredLevel.Value = team.lv;
        }
        // Read back from the controls and not from the team, because the stepper replaces a level
        // that it does not offer. A stored 60 shows as 20, and that alone must not count as a
        // change.
        saved = Entered;
        // The setters above already ran this check against the old saved value, so it has to run
        // once more.
        CheckForChanges();
    }

    protected override void CheckForChanges()
    {
        // Tuples compare by value, so undoing an edit by hand switches the button off again and
        // sets the price back to 0.
        bool hasChanges = Entered != saved;
        btnSave.IsInteractable = hasChanges;
        txtSaveCost.Text = PriceText(hasChanges ? CHANGE_COST : 0);
    }

    void SaveTeamChanges()
    {
        var sent = Entered;
        if (!Purse.IsEnoughResourceValue(CurrencyType.Money, CHANGE_COST))
        {
            Get<BasePopup>()!.Close();
            ScreenHomeContext.Events.ShowModalShop?.Invoke();
        }
        else if (string.IsNullOrWhiteSpace(sent.Description))
        {
            TeamAlert.Show(DescriptionMissing);
            inputDescription.Focus();
        }
        else popupLoading.IsBusy = TeamManager.Ins.UpdateClanInfo(sent.Description, sent.Logo, sent.Level, Ended);

        void Ended(bool isSaved)
        {
            if (isSaved)
            {
                Purse.SubResourceValue(CurrencyType.Money, CHANGE_COST);
                // Takes what was sent, not what is entered now, so anything altered during the
                // request still counts as unsaved.
                saved = sent;
            }
            TeamAlert.Show(isSaved ? Updated : UpdateFailed);
            // The fee and the alert do not depend on the popup still being open; the cover and the
            // button do.
            if (IsDestroyed) return;
            popupLoading.IsBusy = false;
            CheckForChanges();
        }
    }

    [Sample(nameof(PopupSystemTeamEdit))]
    static void Sample() =>
        TeamManager.Ins.currentUserClanData = new() { cl = new() { n = "Night Grillers", des = "We help every day!", a = 5, lv = 50 } };

    [Template(nameof(PopupSystemTeamEdit))]
    static PopupSystemTeamEdit Build()
    {
        var popup = Kit.Popup<PopupSystemTeamEdit>();
        var card = Kit.Card(popup, 960, 1010, Title);
        var form = Kit.Column(card, Width, 616, spacing: 30).Top(110);
        var edit = new TeamEditUI();
        edit.lblName = RowKit.PlayerLine(edit.AddHead(form), Look.Text with { Size = 60 }, 580).Right(0);
        edit.AddDescription(form, LongestDescription);
        edit.AddRequiredLevel(form);
        (edit.btnSave, edit.txtSaveCost) = edit.AddConfirm(card, Save);
        popup.Node.Add(edit);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
