namespace Tavolix.UiFramework;

/// <summary>A live view, the template it came from, and how it is released when it leaves.</summary>
public readonly record struct ViewRef(View View, string ResourcePath, PoolingPolicy PoolingPolicy)
{
    public void Deconstruct(out View view, out string resourcePath) => (view, resourcePath) = (View, ResourcePath);
}

/// <inheritdoc cref="ViewRef"/>
public readonly record struct ViewRef<T>(T View, string ResourcePath, PoolingPolicy PoolingPolicy) where T : View
{
    public ViewRef(T view) : this(view, view.ResourcePath, view.PoolingPolicy) { }

    public void Deconstruct(out T view, out string resourcePath) => (view, resourcePath) = (View, ResourcePath);

    public static implicit operator ViewRef(ViewRef<T> it) => new(it.View, it.ResourcePath, it.PoolingPolicy);
}
