namespace Tavolix.Backend;

/// <summary>Tells the player, once a run, that the save cannot be written.</summary>
public sealed class SaveWatch : Component
{
    const int CannotSave = 2100;
    const float ToastSeconds = 8;

    bool hasTold;

    protected override void OnFrame()
    {
        if (hasTold || !Node.World.Preferences.IsFailing || !LoadingManager.Instance.IsLoadingComplete) return;
        hasTold = true;
        Toast.Show(Kit.Text(CannotSave), "alert", ToastSeconds);
    }
}
