namespace Tavolix.Events;

/// <summary>The ladder's rules. For a player who is joining, closing them starts the week.</summary>
public sealed class PopupSystemDavovuzOradInfo : PopupSystem<PopupSystemDavovuzOradInfo>
{
    const int Win = 3500, Prize = 3501, Loss = 3502;

    public void ClosePopup()
    {
        Close();
        var ladder = DavovuzOradManager.Instance!;
        if (ladder.DavovuzOradSaveModel.eventStatus != EventStatus.Joinning) return;
        ladder.StartEvent();
        HomePopupController.Open<PopupSystemDavovuzOrad>();
    }

    [Template(nameof(PopupSystemDavovuzOradInfo))]
    static PopupSystemDavovuzOradInfo Build()
    {
        var popup = Kit.Popup<PopupSystemDavovuzOradInfo>(PopupDavovuzOradDetail.Colors);
        var card = Kit.Card(popup, 920, 1360, PopupDavovuzOradDetail.Title).At(0, -30);
        Kit.Host(Rule(0, Win), "balloonist", "Fly_FlyIdle", 0.5f).At(-10, -140);
        var prize = Rule(1, Prize);
        Kit.Icon(prize, "davovuz/shine", 280);
        Kit.Icon(prize, "davovuz/cloud", 250).At(0, -80);
        Kit.Icon(prize, "davovuz/box-3", 180).At(0, 14);
        var loss = Rule(2, Loss);
        Kit.Icon(loss, "davovuz/cloud", 250).At(0, -104);
        Kit.Host(loss, "balloonist", "Fail_FlyFailIdle", 0.42f).At(-10, -84);
        var cost = Kit.Note(loss, "", Look.Warning).Size(96, 46).At(-84, 104);
        cost.Node.Add(new DavovuzOradAlertQuit { lblNumb = cost.Label() });
        Kit.Button(card, Look.Go, Words.GotIt, width: 440).Bottom(50).SetOnClickDestination(popup.ClosePopup);
        Kit.CloseButton(card).SetOnClickDestination(popup.ClosePopup);
        return popup;

        // A line of text beside a window of sky for its picture, on alternating sides.
        Node Rule(int place, int text)
        {
            float side = place % 2 == 0 ? -1 : 1;
            var row = Kit.ListItem(card, 840, 320).Top(110 + place * 340);
            Kit.Text(row, text, Look.Text with { Size = 46 }).Size(460, 270).At(-side * 155, 0);
            var sky = Look.Field with { Top = new(0xFF6DC2F7), Bottom = new(0xFFD4F1FF), Outline = new(0xFF3C8ED0), Form = new RoundForm(28) };
            return Kit.Body(row, 290, 290, sky).At(side * 260, 0).Node;
        }
    }
}

/// <summary>Says what a loss would cost now; hidden while that is nothing.</summary>
public sealed class DavovuzOradAlertQuit : Component
{
    public required Label lblNumb { get; init; }

    protected override void OnCreated()
    {
        int points = DavovuzOradManager.Instance!.PointAtRisk;
        (lblNumb.Text, Node.IsActive) = ($"-{points}", points > 0);
    }
}
