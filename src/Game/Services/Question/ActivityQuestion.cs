using R3;

namespace Tavolix.Services;

/// <summary>Asks the player's permission for something, above all other windows.</summary>
public sealed class ActivityQuestion : Activity<ActivityQuestionContext.UIPresenter>;

/// <param name="Title">Like <paramref name="Text"/>, the number of a text.</param>
public sealed record Question(int Title, int Text, string Icon);

public static partial class ActivityQuestionContext
{
    /// <summary>Waits its turn. Cancelled when the game ends before the answer, so that the question comes again.</summary>
    public static async Task<bool> Ask(Question question)
    {
        var layer = GameWindows.Adverts;
        var answer = new TaskCompletionSource<bool>();
        do await Wait.While(() => layer.IsShown<ActivityQuestion>(), layer.Life);
        while (await layer.ShowAsync<ActivityQuestion>(question, answer) is null);
        return await answer.Task;
    }

    public sealed class UIModel : IAModel
    {
        public bool? Agrees { get; set; }
    }

    public sealed class UIPresenter : ActivityPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            Window.IsSudden = true;     // nobody permits anything by a stray tap
            View.Show(args.Get<Question>(0)!);
            var answer = args.Get<TaskCompletionSource<bool>>(1)!;
            Model.Agrees = null;
            View.BtnYes.SetOnClickAtOnce(() => Answer(true)).RegisterTo(Open);
            View.BtnNo.SetOnClickAtOnce(() => Answer(false)).RegisterTo(Open);
            Open.Register(() => _ = Model.Agrees is { } agrees ? answer.TrySetResult(agrees) : answer.TrySetCanceled());
        }

        Task Answer(bool agrees)
        {
            Model.Agrees ??= agrees;
            return CloseAsync();
        }
    }
}
