/*
 * Builds the yes-or-no window and fills it with a question. Build hands the controls to the
 * presenter as its View; the presenter's Initialize then calls Show and connects both buttons. The
 * title and question labels are built without text, since Show sets them for the question at hand.
 */
namespace Tavolix.Services;

public static partial class ActivityQuestionContext
{
    const int Yes = 1005, No = 1006;

    public sealed class UIView : IAView
    {
        public required Label TxtTitle { get; init; }
        public required Label TxtQuestion { get; init; }
        public required Image Icon { get; init; }
        public required Button BtnYes { get; init; }
        public required Button BtnNo { get; init; }

        public void Show(Question question)
        {
            GameManager.Instance.GetLocalizeTxt(TxtTitle, question.Title);
            GameManager.Instance.GetLocalizeTxt(TxtQuestion, question.Text);
            Icon.Picture = Kit.Picture(question.Icon);
        }
    }

    /// <summary>
    /// The order is that in which Initialize reads its arguments: the question at 0, the source of
    /// the answer at 1.
    /// </summary>
    [Sample(nameof(ActivityQuestion))]
    static Args Sample() => [AdConsent.Question, new TaskCompletionSource<bool>()];

    [Template(nameof(ActivityQuestion))]
    static ActivityQuestion Build()
    {
        var activity = Kit.Window<ActivityQuestion>();
        activity.Node.Add<LevelHold>();
        Kit.Dim(activity);
        var card = Kit.Card(activity, 920, 940, title: "");
        // Initialize uses View, so it has to be set before the window is initialized.
        activity.UIPresenter.View = new()
        {
            TxtTitle = card.Label(),
            Icon = Kit.Icon(card, "help", 200).Top(110),
            TxtQuestion = Kit.Text(Kit.Field(card, 800, 360).Top(330), "").Fill(30),
            BtnNo = Kit.Button(card, Look.Second, No).BottomLeft(60, 60).OnEscape(),
            BtnYes = Kit.Button(card, Look.Go, Yes).BottomRight(60, 60),
        };
        return activity;
    }
}
