/*
 * Lets the player choose one to five stars and stores the choice. A tap on a star changes
 * Model.Rating, and the subscription made in Initialize lights the stars to match. Both ways out
 * store the rating: Close at once, and RattingDone after swapping the question for thanks, which
 * stay for a moment before the window closes.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>Asks how the player likes the game.</summary>
public sealed class ModalRateGame : Modal<ModalRateGameContext.UIPresenter>;

public static partial class ModalRateGameContext
{
    const int TopRating = 5;
    const double ThanksMs = 1500;

    public sealed class UIModel : IAModel
    {
        public ReactiveValue<int> Rating { get; } = new(1);
    }

    public sealed partial class UIView : IAView
    {
        public void ShowStar(int star)
        {
            // Stars count from 1 and indexes from 0: a rating of 3 lights 0, 1 and 2.
            for (int i = 0; i < Stars.Count; i++) Stars[i].IsActive = i < star;
        }

        public void ConfirmStar()
        {
            // Blocks further taps while the thanks are shown, so the rating cannot be sent twice.
            MainView.IsInteractable = false;
            StarWrap.Node.IsActive = false;
            ThankTransform.Node.IsActive = true;
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            Model.Rating.ReactiveProperty.Subscribe(View.ShowStar).RegisterTo(Open);
            // Comes after the subscription, which lights all five stars in answer. Without a tap
            // on a star, this is the rating that gets stored.
            Model.Rating.Value = TopRating;
            SetUpButton();
        }

        void SetUpButton()
        {
            Log.Info("SetUpButton");
            View.CloseBtn.SetOnClickDestination(Close).RegisterTo(Open);
            View.RateBtn.SetOnClickDestination(RattingDone).RegisterTo(Open);
            for (int i = 0; i < View.StarBtn.Count; i++)
            {
                // A copy for each turn of the loop. The lambdas would otherwise share i, which is
                // 5 after the loop, and every star would give 6.
                int rate = i + 1;
                View.StarBtn[i].SetOnClickDestination(() => SelectStar(rate)).RegisterTo(Open);
            }
        }

        public void SelectStar(int rate) => Model.Rating.Value = rate;

        public void RattingDone()
        {
            View.ConfirmStar();
            // The review is asked for at five stars; lower ratings are just stored.
            if (Model.Rating >= TopRating) AppReviewManager.Instance.AllInOneFlowClick();
            CloseModel().Forget();
        }

        /// <summary>Stores the rating, and closes once the thanks have been read.</summary>
        public async Task CloseModel()
        {
            // Stored before the wait, so the rating is kept even if the window goes before the
            // time is up.
            Store();
            await Wait.Ms(ThanksMs, Open);
            await CloseAsync();
        }

        public Task Close()
        {
            Store();
            return CloseAsync();
        }

        void Store() => World.Current.Preferences.SetInt("RateGame", Model.Rating);
    }
}
