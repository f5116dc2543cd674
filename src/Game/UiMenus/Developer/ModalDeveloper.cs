/*
 * Builds the developer window and runs it while it is open. Build lays out a card with a list,
 * lets Fill put the features' sections into it, adds a CheatObject after them and hands the
 * presenter its view. Initialize reads that view, so it has to be set by then. The presenter
 * begins the model there and ends it in DidPopExit.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>All developer controls in one list, opened from the settings. It is in English only.</summary>
public sealed class ModalDeveloper : Modal<ModalDeveloperContext.UIPresenter>;

public static class ModalDeveloperContext
{
    public sealed class UIView : IAView
    {
        public required Button CloseBtn { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<LevelPause, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // Tied to Open, so the handler goes when this opening of the window ends.
            View.CloseBtn.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            Model.Begin();
        }

        public override void DidPopExit(Args args) => Model.End();
    }

    /// <summary>A feature builds its section in its own folder and gets one line here.</summary>
    static void Fill(Node list)
    {
        SettingCheatObject.Build(new(list, "Levels"), new(list, "Saves"), new(list, "Ads of the game"));
        MoonCakeCheat.Build(new(list, "MoonCake"));
        WeeklyContestCheat.Build(new(list, "Weekly contest"));
        RodudiVoduCheat.Build(new(list, "RodudiVodu"));
        DavovuzOradTool.Build(new(list, "DavovuzOrad"));
        VurIdaCheat.Build(new(list, "VurIda"));
        // Takes a function instead of a finished section, so PanelAdsTest itself decides how many
        // sections it makes and what they are called.
        PanelAdsTest.Build(name => new(list, name));
        TestingBanner.Build(new(list, "Banner loading"));
        TestUI.Build(new(list, "Windows and widgets"));
    }

    [Sample(nameof(ModalDeveloper), IsForDevelopers = true)]
    static void Sample() { }

    [Template(nameof(ModalDeveloper))]
    static ModalDeveloper Build()
    {
        var window = Kit.Window<ModalDeveloper>();
        var card = Kit.Card(window, 980, 1600, "Developer").At(0, -50);
        var list = Kit.List(card, 920, 1470, 24).Top(100);
        Fill(list.Content);
        list.Add<CheatObject>();
        window.UIPresenter.View = new() { CloseBtn = Kit.CloseButton(card) };
        return window;
    }
}
