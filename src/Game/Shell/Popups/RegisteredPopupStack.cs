namespace Tavolix.Shell;

/// <summary>A layer of popups that is found by its class once it has been created.</summary>
public abstract class RegisteredPopupStack<TSelf> : PopupStack where TSelf : RegisteredPopupStack<TSelf>
{
    static readonly PerWorld<TSelf?> mInstance = new(() => null);

    public static TSelf? Instance => Registered;
    private protected static TSelf? Registered => mInstance.Value.IsMissing() ? null : mInstance.Value;

    /// <summary>The layer if there is one; this never creates it.</summary>
    public static TSelf? Preload() => Registered;

    public static T CreateNewInstance<T>() where T : Component =>
        (Registered ?? throw new InvalidOperationException($"There is no {typeof(TSelf).Name}")).CheckInstancePopupPrebab<T>();

    protected override void OnCreated()
    {
        base.OnCreated();
        mInstance.Value = (TSelf)this;
    }
}

/// <summary>A layer for popups that end with their scene.</summary>
public sealed class InGamePopupController : RegisteredPopupStack<InGamePopupController>;
