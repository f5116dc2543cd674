using R3;
using Tavolix.Stage;

namespace Tavolix.UiFramework;

/// <summary>Holds for each modal, screen, activity, popup and tab page: a new one is covered as soon as its layout is written.</summary>
[Collection(nameof(Alone))]   // subscriptions are counted for the whole process
public sealed class EveryWindowTests : IDisposable
{
    /// <summary>Pages, windows that go by themselves, and one whose only button ends the game.</summary>
    static readonly string[] withoutWayBack =
    [
        "ModalEmpty", "ModalLeaderBoard", "ModalLevelSelect", "ModalShopPage", "ModalRestartGame",
        "ActivityBlock", "ActivityFakeLoading", "ActivityLoading", "ActivitySkewerSelect", "ActivityWinHalloween", "PopupLoadingCtrl",
    ];

    public static TheoryData<string> Windows => [.. Gallery.Windows];

    public EveryWindowTests() => ObservableTracker.EnableTracking = true;
    public void Dispose() => ObservableTracker.EnableTracking = false;

    [Theory]
    [MemberData(nameof(Windows))]
    public void It_shows_whole_texts_in_every_language_and_leaves_nothing_behind(string name)
    {
        using var stage = new GameStage(Gallery.OptionsFor(name, new Options { Online = true, Width = 270, Height = 480, Seconds = 1 }));
        var gallery = new Gallery(stage, name);
        var faults = new List<string>();
        var remains = new List<Traces>();
        foreach (var language in LanguageGlobalConfig.Instance.listLanguage)
        {
            SettingDataSave.Instance.SetLanguage(language.ToString());
            var window = gallery.Open();
            if (remains is []) stage.Shot(null);
            if (remains is [] && !withoutWayBack.Contains(name) && All<BackKeyTarget>(window) is []) faults.Add("Escape does nothing");
            faults.AddRange(CutTexts(window).Select(text => $"{language}: \"{text}\" is cut short"));
            ReadHiddenTexts(window);
            gallery.Close();
            remains.Add(Traces.Now(remains));
        }
        faults.AddRange(Traces.Growing(remains));
        Assert.True(faults is [], string.Join('\n', faults));
    }

    /// <summary>What players wrote may be too long for any room.</summary>
    static IEnumerable<string> CutTexts(Node window) => All<Label>(window)
        .Where(label => label is { IsRunning: true, Block.Rich: true, IsCut: true }).Select(label => label.Text).Distinct();

    /// <summary>A hidden label has not asked for its text yet. An unknown number logs an error.</summary>
    static void ReadHiddenTexts(Node window)
    {
        foreach (var label in All<LocalizedLabel>(window)) LanguageGlobalConfig.Instance.GetCurrentTextData(label.textId);
    }

    static List<T> All<T>(Node window) where T : class
    {
        var all = new List<T>();
        window.GetAllInChildren(all, alsoInactive: true);
        return all;
    }
}
