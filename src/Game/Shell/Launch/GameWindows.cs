namespace Tavolix.Shell;

/// <summary>The game's layers of windows, which <see cref="Launcher"/> creates. Asking for one that is not there logs an error.</summary>
public static class GameWindows
{
    public static ScreenContainer Screens => ScreenContainer.Find(nameof(Screens));
    public static ModalContainer Modals => ModalContainer.Find(nameof(Modals));
    public static ActivityContainer Activities => ActivityContainer.Find(nameof(Activities));
    /// <summary>Above all others: adverts, and the questions that go with them.</summary>
    public static ActivityContainer Adverts => ActivityContainer.Find(nameof(Adverts));
}
