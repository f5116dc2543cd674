using System.Text.Json.Serialization;
using R3;

namespace Tavolix.Foundation;

/// <summary>A stored value that can be watched.</summary>
public sealed class ReactiveValue<T>
{
#pragma warning disable IDE1006 // the name is a key in stored files
    [JsonInclude] T m_Value;
#pragma warning restore IDE1006
    ReactiveProperty<T> property;

    public ReactiveValue() : this(default!) { }

    public ReactiveValue(T value)
    {
        m_Value = value;
        property = new ReactiveProperty<T>(value);
    }

    public T Value
    {
        get => m_Value;
        set
        {
            m_Value = value;
            property.Value = value;
        }
    }

    /// <summary>
    /// Tells a new subscriber the value at once, then every differing one. Loading a save sets the stored value alone, and the next
    /// read of this property makes a new object, without the earlier subscribers: subscribe after loading.
    /// </summary>
    public ReactiveProperty<T> ReactiveProperty
    {
        get
        {
            if (!EqualityComparer<T>.Default.Equals(property.Value, m_Value)) property = new ReactiveProperty<T>(m_Value);
            return property;
        }
    }

    /// <summary>An editor's hook; it does nothing.</summary>
    public void OnValueChange() { }

    public static implicit operator T(ReactiveValue<T> reactive) => reactive.m_Value;
}
