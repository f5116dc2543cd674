using R3;

namespace Tavolix.UiFramework;

/// <summary>The pattern that every window follows, at its smallest: behaviour here, looks beside it.</summary>
sealed class ModalGreeting : Modal<ModalGreetingContext.UIPresenter>;

static partial class ModalGreetingContext
{
    /// <summary>What others may ask of the window while it is open.</summary>
    public static class Events
    {
        public static ref Action<string>? Rename => ref rename.Value;

        static readonly PerWorld<Action<string>?> rename = new(() => null);
    }

    public sealed class UIModel : IAModel
    {
        public ReactiveProperty<string> Name { get; } = new("");

        public Task Initialize(Args args)
        {
            Name.Value = args.Get<string>(0) ?? "stranger";
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            Model.Name.Subscribe(name => View.TxtGreeting.Text = $"Good evening, {name}!").RegisterTo(Open);
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            Events.Rename += Rename;
            Open.Register(() => Events.Rename -= Rename);
        }

        void Rename(string name) => Model.Name.Value = name;
    }
}
