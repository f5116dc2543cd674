/*
 * Explains the race in four rules, each with a small scene made from the same parts as the real
 * one. Build adds the rules, fills their pictures with scenery and avatars, and passes the avatars
 * to the presenter. They get their numbers only in Initialize, by Init, after the base call.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The race's rules in four pictures.</summary>
public sealed class ModalVurIdaTutorial : Modal<ModalVurIdaTutorialContext.UIPresenter>;

public static class ModalVurIdaTutorialContext
{
    const int Title = 3108, SetOff = 3109, Advance = 3110, Fall = 3111, Share = 3112;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Button ButtonClose { get; init; }
        public required VurIdaAvatar[] Crowd { get; init; }
        public required VurIdaAvatar Jumper { get; init; }
        public required VurIdaAvatar Faller { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // The crowd gets 0 to 4 in the order it was built. Jumper and Faller both take 0, the
            // number of the crowd's first avatar.
            foreach (var (i, figure) in View.Crowd.Index()) figure.Init(i);
            View.Jumper.Init(0);
            View.Faller.Init(0);
            View.ButtonClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
        }
    }

    [Template(nameof(ModalVurIdaTutorial))]
    static ModalVurIdaTutorial Build()
    {
        // The with expression changes a copy, so the header stays in the theme that other windows
        // use.
        var window = Kit.Modal<ModalVurIdaTutorial>(RaceLook.CardWidth, 1500, Title, out var card, RaceLook.Theme with { Header = null });
        var rules = new RuleList(card, top: 100, 860, 280) { PictureWidth = 330 };
        // Declarations run from left to right, so their order is the order in which the rules are
        // added. The last text alone takes a value, the prize.
        Node start = Rule(SetOff), jump = Rule(Advance), fall = Rule(Fall), finish = Rule(Share, VurIdaManager.Prize);
        VurIdaVisual.Build(start, 1.05f).At(0, 0);
        VurIdaVisual.Build(jump, 0.6f, "2").At(115, -30);
        VurIdaVisual.Build(jump, 0.6f, "1").At(-115, -75);
        RaceLook.Art(fall, "ripple").At(0, -85);
        // Three drops lie left of the middle and three right of it, which keeps the space around
        // the faller at x 20 free.
        foreach (var (x, y) in new[] { (-120, -10), (-150, 40), (-95, -50), (110, -30), (140, 30), (90, 60) }) RaceLook.Art(fall, "drop").At(x, y);
        RaceLook.Prize(finish, 0.82f);
        window.UIPresenter.View = new()
        {
            Crowd = VurIdaAvatar.BuildCrowd(start, [new(0, -34), new(-95, -18), new(95, -18), new(-55, 18), new(55, 18)]),
            Jumper = VurIdaAvatar.Build(jump).At(-20, 0).Turn(-16),
            Faller = VurIdaAvatar.Build(fall).At(20, -85).Turn(24),
            ButtonClose = rules.GotIt().OnEscape(),
        };
        return window;

        // Returns the place for the rule's picture, in front of a piece of the scenery.
        Node Rule(int text, params object[] values)
        {
            var view = rules.Add(text, values);
            view.Add(new Clip { Radius = 26 });
            Kit.Icon(view, "vurida/header").Size(480, 320).At(0, 35);
            // The backdrop hangs on the view and keeps its size; what is put into this area
            // shrinks to 0.72, so an offset of 115 becomes about 83.
            var picture = Kit.Area(view, 0, 0);
            picture.LocalScale = new(0.72f);
            return picture;
        }
    }
}
