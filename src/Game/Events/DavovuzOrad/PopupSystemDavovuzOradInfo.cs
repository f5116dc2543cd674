/*
 * Explains winning, prizes and losing in three pictured rules, the last with a note of the points
 * at risk. The popup opens while a player is joining and also from the ladder's info button. Both
 * of its closing buttons therefore lead to ClosePopup, which tells the two cases apart by the
 * event's status.
 */
namespace Tavolix.Events;

/// <summary>The ladder's rules. For a player who is joining, closing them starts the week.</summary>
public sealed class PopupSystemDavovuzOradInfo : PopupSystem<PopupSystemDavovuzOradInfo>
{
    const int Win = 3500, Prize = 3501, Loss = 3502;

    public void ClosePopup()
    {
        Close();
        var ladder = DavovuzOradManager.Instance!;
        // In another status the popup was only being read, so closing it is enough.
        if (ladder.DavovuzOradSaveModel.eventStatus != EventStatus.Joinning) return;
        // Has to come before the ladder opens, since the ladder reads the week as soon as it is
        // enabled.
        ladder.StartEvent();
        HomePopupController.Open<PopupSystemDavovuzOrad>();
    }

    [Template(nameof(PopupSystemDavovuzOradInfo))]
    static PopupSystemDavovuzOradInfo Build()
    {
        var popup = Kit.Popup<PopupSystemDavovuzOradInfo>(PopupDavovuzOradDetail.Colors);
        var card = Kit.Card(popup, 920, 1360, PopupDavovuzOradDetail.Title).At(0, -30);
        var rules = new RuleList(card, top: 110, 840, 320) { PictureWidth = 290, Alternates = true, TextStyle = Look.Text with { Size = 46 } };
        // Each call of Rule adds its text to the list, so the calls run in the order win, prize,
        // loss.
        Kit.Host(Rule(Win), "balloonist", "Fly_FlyIdle", 0.5f).At(-10, -140);
        var prize = Rule(Prize);
        Kit.Icon(prize, "davovuz/shine", 280);
        Kit.Icon(prize, "davovuz/cloud", 250).At(0, -80);
        Kit.Icon(prize, "davovuz/box-3", 180).At(0, 14);
        var loss = Rule(Loss);
        Kit.Icon(loss, "davovuz/cloud", 250).At(0, -104);
        Kit.Host(loss, "balloonist", "Fail_FlyFailIdle", 0.42f).At(-10, -84);
        var cost = Kit.Note(loss, "", Look.Warning).Size(96, 46).At(-84, 104);
        cost.Node.Add(new DavovuzOradAlertQuit { lblNumb = cost.Label() });
        rules.GotIt().SetOnClickDestination(popup.ClosePopup);
        Kit.CloseButton(card).SetOnClickDestination(popup.ClosePopup);
        return popup;

        // Returns a window of sky for the rule's picture.
        Node Rule(int text)
        {
            var sky = Look.Field with { Top = new(0xFF6DC2F7), Bottom = new(0xFFD4F1FF), Outline = new(0xFF3C8ED0), Form = new RoundForm(28) };
            return Kit.Body(rules.Add(text), 290, 290, sky).Node;
        }
    }
}

/// <summary>Says what a loss would cost now; hidden while that is nothing.</summary>
public sealed class DavovuzOradAlertQuit : Component
{
    public required Label lblNumb { get; init; }

    protected override void OnCreated()
    {
        // Read once, on creation: 3 points give "-3", and 0 hides the whole note, as the component
        // sits on the note's own node.
        int points = DavovuzOradManager.Instance!.PointAtRisk;
        lblNumb.Text = $"-{points}";
        Node.IsActive = points > 0;
    }
}
