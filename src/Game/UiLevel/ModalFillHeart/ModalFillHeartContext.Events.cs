namespace Tavolix.UiLevel;

public static partial class ModalFillHeartContext
{
    public static class Events
    {
        /// <summary>Closes the lives window; empty while it is not open.</summary>
        public static ref Action? TryCloseModel => ref handlers.Value.TryCloseModel;

        static readonly PerWorld<Handlers> handlers = new(() => new());

        sealed class Handlers
        {
            public Action? TryCloseModel;
        }
    }
}
