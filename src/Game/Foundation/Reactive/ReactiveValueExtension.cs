using R3;

namespace Tavolix.Foundation;

public static class ReactiveValueExtension
{
    /// <summary>Calls <paramref name="onNext"/> with the current values at once, and again whenever one of them changes.</summary>
    public static IDisposable CombineLatest<T1, T2>(
        this ReactiveValue<T1> first, ReactiveValue<T2> second, Action<(T1, T2)> onNext) =>
        first.ReactiveProperty.CombineLatest(second.ReactiveProperty, ValueTuple.Create).Subscribe(onNext);

    public static IDisposable CombineLatest<T1, T2, T3>(
        this ReactiveValue<T1> first, ReactiveValue<T2> second, ReactiveValue<T3> third, Action<(T1, T2, T3)> onNext) =>
        first.ReactiveProperty.CombineLatest(second.ReactiveProperty, third.ReactiveProperty, ValueTuple.Create).Subscribe(onNext);
}
