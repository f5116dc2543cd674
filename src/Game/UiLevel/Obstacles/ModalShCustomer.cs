/*
 * Offers to skip a waiting customer: Build fills the shared obstacle layout with this window's
 * texts and pictures, and the presenter adds only the terms to what SkipPresenter does.
 */
namespace Tavolix.UiLevel;

/// <summary>Lets the waiting guest go without the dish.</summary>
public sealed class ModalShCustomer : Modal<ModalShCustomerContext.UIPresenter>;

public static class ModalShCustomerContext
{
    const int Title = 1070, Reason = 1071;

    [Template(nameof(ModalShCustomer))]
    static ModalShCustomer Build() => ObstacleLayout.Build<ModalShCustomer, UIPresenter>(Title, Reason, "fox", "board/plate");

    public sealed class UIPresenter : SkipPresenter
    {
        /// <summary>
        /// The two names differ only in their capitals but are separate arguments, so keep both
        /// spellings.
        /// </summary>
        protected override RescueTerms GetTerms() => RescueTerms.SkipCustomer("skip_Customer", "Skip_Customer");
    }
}
