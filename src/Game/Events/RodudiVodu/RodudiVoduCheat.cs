/*
 * Adds a developer button that resets the hunt's data, then raises OnInitializeComplete so that
 * listeners read the new state.
 */
namespace Tavolix.Events;

/// <summary>The hunt's section of the developer panel.</summary>
public static class RodudiVoduCheat
{
    public static void Build(DeveloperSection section) => section.Button("Reset hunt", ResetEvent, Look.Warning);

    static void ResetEvent()
    {
        RodudiVoduManager.Instance.ResetEventData();
        RodudiVoduManager.OnInitializeComplete?.Invoke();
    }
}
