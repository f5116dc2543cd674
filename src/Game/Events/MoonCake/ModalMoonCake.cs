/*
 * Builds the moon cake festival's window with its three tabs, a cake counter and a timer. Build
 * creates the frame and lets a class for each tab fill the page that AddTab returns; the badges
 * get their values from their own condition objects. That leaves the presenter with closing and
 * the timer, which it reads from MoonCakeManager, so the model is empty.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The festival's window: quests, gifts and the exchange, a tab each.</summary>
public sealed class ModalMoonCake : Modal<ModalMoonCakeContext.UIPresenter>;

public static class ModalMoonCakeContext
{
    /// <summary>
    /// Ids of texts; EndsIn and StartsIn take the formatted time as an argument.
    /// </summary>
    const int Title = 1308, EndsIn = 415, StartsIn = 420, Quests = 1103, Gifts = 3200, Exchange = 1317, ServeCakes = 1309;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required MoonCakeTab Tabs { get; init; }
        public required Label TextTime { get; init; }
        public required Button ButtonClose1 { get; init; }
        /// <summary>The area around the card.</summary>
        public required Button ButtonClose2 { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        static MoonCakeManager Manager => MoonCakeManager.Instance;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.ButtonClose1.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.ButtonClose2.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            // Both functions ask IsEventStarted anew, so a window left open across the start
            // changes from the time until the start to the time until the end, and the wording
            // changes with it.
            View.TextTime.CountDown(
                static () => Manager.IsEventStarted ? Manager.TimeToEventEnd : Manager.TimeToEventStart,
                static left => Kit.Text(Manager.IsEventStarted ? EndsIn : StartsIn, DataTimeHelper.TimeSpanToStringUI(left)));
        }
    }

    [Template(nameof(ModalMoonCake))]
    static ModalMoonCake Build()
    {
        var window = Kit.Window<ModalMoonCake>(MoonCakeLook.Theme with { Header = "mooncake/header" });
        var around = Kit.Around(window);
        var card = Kit.Card(window, 980, 1740, Title).At(0, -44);
        MoonCakeLook.Enliven(card, rabbitX: -270);
        UIMoonCakeResource.Build(card, opensShop: true).TopRight(70, 388);
        Kit.Text(card, ServeCakes, Look.Small).Size(880, 48).Bottom(24);

        var tabs = MoonCakeTab.Build(card, 900, 1166).Top(490);
        // The gift and exchange tabs size their lists from the page's Rect while they are built,
        // so the page must have its size by now.
        MoonCakeQuestTab.Build(tabs.AddTab(Quests));
        MoonCakeDailyGiftTab.Build(tabs.AddTab(Gifts));
        MoonCakeExchangeGiftTab.Build(tabs.AddTab(Exchange));
        // The indexes follow the AddTab calls above, 0 for quests and 1 for gifts, so moving a tab
        // means changing them too. Quests show a count, gifts only whether one waits, and the
        // exchange has no badge.
        CountNotification.Build(tabs.TabButtons[0], new MoonCakeQuestNotificationCondition());
        Notification.Build(tabs.TabButtons[1], new MoonCakeDailyGiftNotificationCondition());
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            Tabs = tabs,
            TextTime = Kit.Timer(card, width: 370).TopLeft(64, 410).Label(),
            ButtonClose1 = Kit.CloseButton(card),
            ButtonClose2 = around,
        };
        return window.SteppingAside();
    }
}
