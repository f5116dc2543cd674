namespace Tavolix.UiKit;

/// <summary>The layer of toasts and tooltips, above all windows. It is made when it is first needed.</summary>
static class Overlay
{
    static readonly PerWorld<SimpleControlContainer?> container = new(() => null);

    static SimpleControlContainer Container => container.Value.IsMissing() ? container.Value = Build() : container.Value;

    /// <summary>The one of that kind that is shown now.</summary>
    public static T? Find<T>() where T : Control => container.Value?.Controls.Values.OfType<T>().FirstOrDefault();

    /// <summary>Shows a control in place of the earlier one of its kind.</summary>
    public static void Show<T>(Action<T> fill) where T : Control
    {
        Hide<T>();
        Container.Show(new ViewOptions(typeof(T).Name, OnLoaded: (view, _) => fill((T)view)));
    }

    public static void Hide<T>() where T : Control
    {
        if (Find<T>() is { } shown) Container.Hide(shown.Id, playAnimation: false);
    }

    static SimpleControlContainer Build()
    {
        var node = new Node(nameof(Overlay), World.Current.Persistent);
        Layers.AddCanvas(node, Layers.Overlay);
        return node.Add(new SimpleControlContainer { DestroyOnHide = true });
    }
}
