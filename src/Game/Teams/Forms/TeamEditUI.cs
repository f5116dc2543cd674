namespace Tavolix.Teams;

/// <summary>Lets the leader change logo, description and required level for a fee, which is taken once the change is made.</summary>
public sealed class TeamEditUI : TeamForm
{
    public const int ChangeCost = 1000, UpdateFailed = 260;
    const int DescriptionMissing = 258, Updated = 259, Save = 1014, Title = 4426;
    /// <summary>As much as the server stores.</summary>
    const int LongestDescription = 200;

    (string Description, int Logo, int Level) saved;

    public Label lblName { get; private set; } = null!;

    (string Description, int Logo, int Level) Entered => (inputDescription.Text, CurrentLogoId, RequiredLevel.Value);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (TeamManager.Ins.currentUserClanData?.cl is { } team)
            (lblName.Text, inputDescription.Text, CurrentLogoId, RequiredLevel.Value) = (team.n, team.des, team.a, team.lv);
        saved = Entered;
        OnChanged();
    }

    protected override void OnChanged()
    {
        btnConfirm.IsInteractable = Entered != saved;
        ShowCost(Entered != saved ? ChangeCost : 0);
    }

    protected override void Confirm()
    {
        var sent = Entered;
        if (!Purse.IsEnoughResourceValue(CurrencyType.Money, ChangeCost))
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
                Purse.SubResourceValue(CurrencyType.Money, ChangeCost);
                saved = sent;
            }
            TeamAlert.Show(isSaved ? Updated : UpdateFailed);
            if (IsDestroyed) return;
            popupLoading.IsBusy = false;
            OnChanged();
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
        edit.AddConfirm(card, Save);
        popup.Node.Add(edit);
        Kit.CloseButton(card).SetOnClickDestination(popup.Close);
        return popup;
    }
}
