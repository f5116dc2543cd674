/*
 * Shows one package with its price and reports through a TaskCompletionSource whether the player
 * bought it. PracticeStore.Ask passes the three arguments and awaits the answer, which is given
 * when Open ends, whichever button closed the window.
 */
using R3;

namespace Tavolix.UiMenus;

public sealed class ModalPracticeStore : Modal<ModalPracticeStoreContext.UIPresenter>;

public static partial class ModalPracticeStoreContext
{
    public sealed class UIModel : IAModel
    {
        public ShopPackageDataConfig? Package { get; private set; }
        public StorePrice? Price { get; private set; }
        /// <summary>Whether it was bought; known when the window is gone.</summary>
        public TaskCompletionSource<bool>? Answer { get; private set; }

        public Task Initialize(Args args)
        {
            // The places 0, 1 and 2 must match the order in which PracticeStore.Ask passes
            // package, price and answer.
            Package = args.Get<ShopPackageDataConfig>(0);
            Price = args.Get<StorePrice>(1);
            Answer = args.Get<TaskCompletionSource<bool>>(2);
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        bool isBought;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            isBought = false;
            Window.IsSudden = true;     // nobody buys anything by a stray tap
            GameManager.Instance.GetLocalizeTxt(View.TxtName, Model.Package?.packageNameToUI ?? "");
            View.TxtPrice.Text = Model.Price?.Text ?? "";
            View.BtnBuy.SetOnClickDestination(Buy).RegisterTo(Open);
            View.BtnCancel.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            // Answers false unless Buy has run; TrySetResult does nothing if an answer is already
            // there.
            Open.Register(() => Model.Answer?.TrySetResult(isBought));
        }

        Task Buy()
        {
            // Set before closing, since the answer is read from it when Open ends.
            isBought = true;
            return CloseAsync();
        }
    }
}
