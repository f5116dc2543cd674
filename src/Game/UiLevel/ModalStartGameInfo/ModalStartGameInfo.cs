using R3;

namespace Tavolix.UiLevel;

/// <summary>How much time each win in a row adds.</summary>
public sealed class ModalStartGameInfo : Modal<ModalStartGameInfoContext.UIPresenter>;

public static partial class ModalStartGameInfoContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnClose1.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnClose2.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnPlay.SetOnClickDestination(CloseAsync).RegisterTo(Open);
        }
    }
}
