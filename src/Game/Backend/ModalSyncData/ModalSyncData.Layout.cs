/*
 * Lays out the choice between two saves: Build puts two SaveCards side by side in one window and
 * hands them over as the view, which the presenter fills and wires in Initialize. Sample makes a
 * downloaded copy out of the device's own save, so that the window has two saves to show without
 * asking the server.
 */
namespace Tavolix.Backend;

public static partial class ModalSyncDataContext
{
    const int Title = 1174, Question = 1175, ThisDevice = 1176, InCloud = 1177, Consequence = 2803;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required SaveCard Cloud { get; init; }
        public required SaveCard Local { get; init; }

        public Button CloudButton => Cloud.Keep;
        public Button LocalButton => Local.Keep;
    }

    [Sample(nameof(ModalSyncData))]
    static void Sample()
    {
        var document = System.Text.Json.Nodes.JsonNode.Parse(CombinedUserData.OfDevice())!;
        var user = document["userdata"]!;
        user["UserName"] = "Grill Master";
        user["Level"] = 157;
        user["AvatarIndex"] = 3;
        // Level 157 followed by 14 digits of time, the form that an upload gives its version;
        // GetLastSaveTime takes the day from those last 14.
        UserDataManager.Instance.Keep(new(document.ToJsonString()), "15720260301123456");
    }

    [Template(nameof(ModalSyncData))]
    static ModalSyncData Build()
    {
        var window = Kit.Modal<ModalSyncData>(1000, 1400, Title, out var card);
        Kit.Text(card, Question).Size(860, 120).Top(100);
        var view = new UIView
        {
            MainView = window.CanvasGroup,
            Local = SaveCard.Build(card, "cloud/device", ThisDevice).TopLeft(45, 320),
            Cloud = SaveCard.Build(card, "cloud/cloud", InCloud).TopRight(45, 320),
        };
        window.UIPresenter.View = view;
        // Escape counts as keeping the device's save, the choice that overwrites nothing.
        view.LocalButton.Named(nameof(view.LocalButton)).OnEscape();
        view.CloudButton.Named(nameof(view.CloudButton));
        Kit.Text(card, Consequence, Look.SmallText).Size(860, 100).Bottom(45);
        return window.SteppingAside();
    }
}
