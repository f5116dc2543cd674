namespace Tavolix.UiLevel;

/// <summary>Explains how much time each win in a row adds.</summary>
public sealed class ModalStartGameInfo : Modal<ModalStartGameInfoContext.UIPresenter>;

public static partial class ModalStartGameInfoContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter() : CloseOnlyPresenter<UIModel, UIView>(static view => [view.BtnClose1, view.BtnClose2, view.BtnPlay]);
}
