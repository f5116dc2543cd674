namespace Tavolix.UiLevel;

public static partial class ModalFillHeartContext
{
    public static class Events
    {
        /// <summary>Closes the lives window; empty while it is not open.</summary>
        public static ref Action? TryCloseModel => ref tryCloseModel.Value;

        static readonly PerWorld<Action?> tryCloseModel = new(() => null);
    }
}
