namespace Tavolix.Shell;

/// <summary>Gives older saves the frames, avatars and badges that have come since.</summary>
public sealed class ProfileDataManager : Singleton<ProfileDataManager>
{
    protected override void OnFirstRun() => ProfileDataSave.Instance.CheckEnoughData();
}

/// <summary>Gives older saves the name effects that have come since.</summary>
public sealed class EffectNameManager : Singleton<EffectNameManager>
{
    protected override void OnFirstRun() => EffectNameDataSave.Instance.CheckEnoughData();
}
