namespace Tavolix.UiLevel;

/// <summary>One thing that giving up costs.</summary>
public sealed class UILoseResource : Component
{
    public required Func<bool> IsAtStake { get; init; }

    public bool TrySetup() => Node.IsActive = IsAtStake();
}

/// <summary>Shows the first few of what is at stake now; more would be nagging.</summary>
public sealed class UILoseResourceContainer : Component
{
    const int Most = 3;

    public required IReadOnlyList<UILoseResource> LoseResource { get; init; }

    protected override void OnEnabled()
    {
        int shown = 0;
        foreach (var resource in LoseResource)
        {
            if (shown >= Most) resource.Node.IsActive = false;
            else if (resource.TrySetup()) shown++;
        }
    }
}

static class LoseResources
{
    const int Life = 1083, Progress = 2206, WinStreak = 1063, SkewerHunt = 1302, GrillRace = 1304, SkyLadder = 1306, HalloweenNight = 1310;

    static GameFeatureManager Features => GameFeatureManager.Instance;

    public static void Build(Place field)
    {
        var row = Kit.Row(field, 780, 290, 16).Fill(10);
        row.Node.Add(new UILoseResourceContainer
        {
            LoseResource =
            [
                Resource("heart", Life, static () => !PlayerResourceManager.Instance.HasInfiniteLife),
                Resource("board/pack", Progress, static () => PlayerResourceManager.Instance.HasInfiniteLife),
                Resource("flame", WinStreak, UILoseWinStreak),
                Resource("event-rodudi-vodu", SkewerHunt, UILoseRodudiVodu),
                Resource("event-vur-ida", GrillRace, UILoseVurIda),
                Resource("event-halloween", HalloweenNight, UILoseHalloweenWinStreak),
                Resource("event-capybara", SkyLadder, UILoseJetPack),
            ],
        });

        UILoseResource Resource(string icon, int textId, Func<bool> isAtStake)
        {
            var item = Kit.ListItem(row, 244, 280);
            Kit.Icon(item, icon, 150).Top(24);
            Kit.Text(item, textId, Look.SmallText).Size(220, 90).Bottom(8);
            return item.Node.Add(new UILoseResource { IsAtStake = isAtStake });
        }
    }

    static bool UILoseWinStreak() => DefaultGlobalConfig.Instance.CanUseWinStreak() && GameManager.Instance.WinStreak > 0;

    static bool UILoseRodudiVodu() =>
        GamePlayManager.Instance.SkewerCurrentResolveAmount > 0 && Features.IsFeatureActive(FeatureName.RodudiVodu);

    static bool UILoseVurIda() => VurIdaManager.Instance is { IsStartEvent: true, IsInitialize: true };

    static bool UILoseHalloweenWinStreak() =>
        Features.IsFeatureUnlocked(FeatureName.Halloween) && HalloweenManager.Instance is { IsStartEvent: true, IsInitialize: true };

    static bool UILoseJetPack() => Features.IsFeatureActive(FeatureName.Capybara) && DavovuzOradManager.Instance is { PointAtRisk: > 0 };
}
