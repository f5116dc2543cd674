/*
 * Puts test buttons, a row of daily gifts and a short hunt pass into one developer section. The
 * two widgets are filled from the global configs at once, while the buttons act when pressed.
 */
namespace Tavolix.UiMenus;

/// <summary>Opens windows out of turn, and shows the widgets that no window of the player's holds.</summary>
static class TestUI
{
    public static void Build(DeveloperSection section)
    {
        var start = section.Button("Start window", OpenUI);
        // The component goes on the start button's node, so PLay clicks that button and not this
        // one. GetOrAdd keeps it to one, however often this is pressed.
        section.Button("Double click", () => start.Node.GetOrAdd<TestDuplicateButton>().PLay());
        section.Button("Daily ladder", static () => GameWindows.Modals.PushAsync<ModalDailyReward>());
        section.Number("Packs", "Add packs", static amount => AddExtraPack(amount));
        section.Button("Frame time", static () =>
        {
            // Needs a CheatUI in the current world, since its readout is what gets switched.
            var readout = World.Current.Find<CheatUI>()!.FrameTime.Node;
            readout.IsActive = !readout.IsActive;
        });

        var days = Kit.Row(section.Block(250), 860, 250).Node;
        var gifts = new MainContentDailyGift { trsContentParents = days, slotPref = SlotDailyGift.Build };
        // One slot for each configured gift, made before InitData receives the same list.
        gifts.slots.AddRange(DailyGiftGlobalDataConfig.Instance.dailyGifts.Select(_ => SlotDailyGift.Build(days)));
        gifts.InitData(DailyGiftGlobalDataConfig.Instance.dailyGifts);
        MainContentHuntPass.Build(section.Block(660)).InitData(HuntPassGlobalConfig.Instance.huntPassConfigs.Take(3));
    }

    public static void OpenUI() => GameWindows.Modals.PushAsync<ModalStartGame>().Forget();

    public static void AddExtraPack(float amount) => ResourceDataSave.Instance.AddResourceValue(BoosterType.ExtraPack, amount);
}

/// <summary>Clicks the button on its node twice in a row, as a hasty player would.</summary>
public sealed class TestDuplicateButton : Component
{
    public void PLay()
    {
        var main = Node.GetOrAdd<Button>();
        // Both clicks come in one call, with no frame between them.
        main.ForceClick();
        main.ForceClick();
    }
}
