namespace Tavolix.Server;

/// <summary>A popup of the server features on the home popup stack. Its template stands with the feature, under the name of its class.</summary>
public abstract class PopupSystem<T> : SingletonPopup<T> where T : PopupSystem<T>
{
    public void Show() => Show(overlay: true);
}

public sealed class PopupSystemWeeklyInfo : PopupSystem<PopupSystemWeeklyInfo>;
public sealed class PopupSystemOtherProfile : PopupSystem<PopupSystemOtherProfile>;
public sealed class PopupSystemFreeLives : PopupSystem<PopupSystemFreeLives>;
public sealed class PopupSystemChooseLogo : PopupSystem<PopupSystemChooseLogo>;
public sealed class PopupSystemTeamEdit : PopupSystem<PopupSystemTeamEdit>;
public sealed class PopupSystemTeamTreasureStart : PopupSystem<PopupSystemTeamTreasureStart>;
public sealed class PopupSystemTeamTreasureDetail : PopupSystem<PopupSystemTeamTreasureDetail>;
public sealed class PopupSystemTeamTreasureEnd : PopupSystem<PopupSystemTeamTreasureEnd>;
public sealed class PopupSystemTeamTreasureInfo : PopupSystem<PopupSystemTeamTreasureInfo>;
