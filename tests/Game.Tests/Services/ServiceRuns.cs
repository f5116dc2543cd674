using System.Text.Json.Nodes;

namespace Tavolix.Services;

/// <summary>What the tests of the services do with a running game.</summary>
static class ServiceRuns
{
    public static Activity? Shown(string name) => GameWindows.Adverts.Activities.GetValueOrDefault(name);
    public static ActivityAdvertContext.UIView? Advert => (Shown(nameof(ActivityAdvert)) as ActivityAdvert)?.UIPresenter.View;
    public static ActivityQuestionContext.UIView? Asking => (Shown(nameof(ActivityQuestion)) as ActivityQuestion)?.UIPresenter.View;

    /// <summary>Offline and at home, as a player who has answered the question of consent.</summary>
    /// <param name="remote">What the servers last answered.</param>
    public static GameRun AtHome(int level = 20, int daysInstalled = 3, string remote = "{}", Action? prepare = null)
    {
        var run = new GameRun(() =>
        {
            UserProfileDataSave.Instance.Level.Value = level;
            UserProfileDataSave.Instance.InstallDate = DataTimeHelper.DateTimeToString(Time.DeviceNow.AddDays(-daysInstalled));
            UserProfileDataSave.Instance.SaveData();
            World.Current.Preferences.SetInt(AdConsent.Key, 0);
            World.Current.Preferences.SetText(FirebaseRemoteConfigManager.LastAnswerKey, remote);
            prepare?.Invoke();
        }).Started();
        run.Hand.Seconds(1);
        return run;
    }

    public static void Relaunch(this GameRun run)
    {
        run.Restart();
        run.Started().Hand.Seconds(1);
    }

    public static void Press(this GameRun run, Button button)
    {
        run.Hand.Tap(button.Node);
        run.Hand.Seconds(0.5);
    }

    /// <summary>The analytics file, each line as its name and parameters.</summary>
    public static List<string> Reports(this Sandbox run) =>
    [
        .. File.ReadLines(Path.Combine(run.Folder, AnalyticsFile.Name)).Select(line => JsonNode.Parse(line)!)
            .Select(line => $"{line["name"]} {line["parameters"]!.ToJsonString()}"),
    ];
}
