namespace Tavolix.Shell;

/// <summary>Gives older saves the frames, avatars and badges that have come since.</summary>
public sealed class ProfileDataManager : Singleton<ProfileDataManager>
{
    protected override void OnFirstRun() => ProfileDataSave.Instance.CheckEnoughData();
}

/// <summary>The same for the decorations of the player's name.</summary>
public sealed class EffectNameManager : Singleton<EffectNameManager>
{
    protected override void OnFirstRun() => EffectNameDataSave.Instance.CheckEnoughData();
}
