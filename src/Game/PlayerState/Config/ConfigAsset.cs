namespace Tavolix.PlayerState;

/// <summary>
/// Tuning that people edit. The constructor gives the defaults, and the file content/config/ClassName.json is read over them.
/// Everybody shares the one <see cref="Instance"/>; what changes in it is forgotten when the game ends.
/// </summary>
public abstract class ConfigAsset<T> where T : ConfigAsset<T>, new()
{
    static readonly PerWorld<T> instance = new(() => ConfigFile.Read<T>(typeof(T).Name));

    public static T Instance => instance.Value;
}
