using R3;

namespace Tavolix.UiMenus;

/// <summary>Works out what a badge shows. It lives as long as its badge.</summary>
public interface IBadgeCondition<T> : IDisposable
{
    ReactiveValue<T> IsShowNotification { get; }
    void Initialize();
}

public interface INotificationCondition : IBadgeCondition<bool>;
public interface INewNotificationCondition : IBadgeCondition<bool>;
public interface ICountNotificationCondition : IBadgeCondition<int>;

/// <summary>Shows a mark by a condition. It stands on an object that stays active, such as the mark's button.</summary>
public abstract class Badge<TCondition, TValue> : Component where TCondition : IBadgeCondition<TValue>
{
    public required TCondition Condition { get; init; }
    public required Node MainNotification { get; init; }

    public abstract void SetNotification(TValue value);

    protected override void OnCreated()
    {
        Condition.IsShowNotification.ReactiveProperty.Subscribe(SetNotification).RegisterTo(Life);
        Condition.Initialize();
    }

    protected override void OnEnabled() => SetNotification(Condition.IsShowNotification);
    protected override void OnDestroyed() => Condition.Dispose();
}

/// <summary>A dot: something waits here.</summary>
public sealed class Notification : Badge<INotificationCondition, bool>
{
    public static Notification Build(Place piece, INotificationCondition condition) =>
        piece.Node.Add(new Notification { Condition = condition, MainNotification = Kit.Badge(piece).Hidden().Node });

    public override void SetNotification(bool value) => MainNotification.IsActive = value;
}

/// <summary>Marks what has just opened, until its button is pressed.</summary>
public sealed class NewNotification : Badge<INewNotificationCondition, bool>
{
    public required Button MainButton { get; init; }

    public override void SetNotification(bool value) => MainNotification.IsActive = value;

    public void HideNotification() => Condition.IsShowNotification.Value = false;

    protected override void OnCreated()
    {
        MainButton.Clicked += HideNotification;
        base.OnCreated();
    }
}

/// <summary>How many things wait to be taken.</summary>
public sealed class CountNotification : Badge<ICountNotificationCondition, int>
{
    public required Label CountText { get; init; }

    public static CountNotification Build(Place piece, ICountNotificationCondition condition)
    {
        var mark = Kit.Badge(piece, "").Hidden();
        return piece.Node.Add(new CountNotification { Condition = condition, MainNotification = mark.Node, CountText = mark.Label() });
    }

    public override void SetNotification(int value)
    {
        MainNotification.IsActive = value > 0;
        CountText.Text = value > 0 ? $"{value}" : "";
    }
}

/// <summary>
/// Shows a mark while something holds that nobody announces, by asking every frame. It stands beside the mark and not on it:
/// a hidden object gets no frames, and could never show itself again.
/// </summary>
public abstract class PolledNotification : Component
{
    public required Node MainNotification { get; init; }

    public abstract bool IsShow { get; }

    protected override void OnFrame() => MainNotification.IsActive = IsShow;
}
