/*
 * Records what windows go through, so that tests can compare whole lifecycles as text. The
 * presenters override each step and pass it to Write, which adds a line such as "A WillPushEnter"
 * to the shared list. Tests then take the list with Read, which also empties it. The templates at
 * the end build bare windows around these presenters, named A or B.
 */
using System.Runtime.CompilerServices;

namespace Tavolix.UiFramework;

/// <summary>Writes down each step of its window, and fails at the one that the window was opened with.</summary>
static class Diary
{
    static readonly PerWorld<List<string>> lines = new(() => []);

    public static List<string> Lines => lines.Value;

    /// <summary>
    /// Emptying the list makes each reading begin where the last one ended; with no steps in
    /// between it gives an empty text.
    /// </summary>
    public static string Read()
    {
        string text = string.Join(", ", Lines);
        Lines.Clear();
        return text;
    }

    /// <summary>
    /// The compiler fills in step with the name of the calling override. The line is written before
    /// the failure, so a failing step is still recorded. Overrides that return the task pass on its
    /// failure or its wait of one frame; the void ones only write.
    /// </summary>
    public static Task Write(Presenter presenter, Args args, [CallerMemberName] string step = "")
    {
        Lines.Add($"{presenter.Window.Node.Name} {step}");
        return args.Contains(step) ? Task.FromException(new InvalidOperationException(step)) : Wait.Frame().AsTask();
    }

    public sealed class Nothing : IAModel, IAView;

    public sealed class OfStack : StackPresenter<Nothing, Nothing>
    {
        /// <summary>
        /// These windows have no layout that could hand over a view, as the Build of ModalGreeting
        /// does, so the presenter makes its own.
        /// </summary>
        public OfStack() => View = new();

        public override async Task Initialize(Args args)
        {
            // The step is written after the base has finished, so a line for Initialize means that
            // the base got through.
            await base.Initialize(args);
            await Write(this, args);
        }

        public override Task WillPushEnter(Args args) => Write(this, args);
        public override void DidPushEnter(Args args) => Write(this, args);
        public override Task WillPushExit(Args args) => Write(this, args);
        public override void DidPushExit(Args args) => Write(this, args);
        public override Task WillPopEnter(Args args) => Write(this, args);
        public override void DidPopEnter(Args args) => Write(this, args);
        public override Task WillPopExit(Args args) => Write(this, args);
        public override void DidPopExit(Args args) => Write(this, args);

        public override async Task Cleanup(Args args)
        {
            await base.Cleanup(args);
            await Write(this, args);
        }
    }

    public sealed class OfActivity : ActivityPresenter<Nothing, Nothing>
    {
        public OfActivity() => View = new();

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            await Write(this, args);
        }

        public override Task WillEnter(Args args) => Write(this, args);
        public override void DidEnter(Args args) => Write(this, args);
        public override Task WillExit(Args args) => Write(this, args);
        public override void DidExit(Args args) => Write(this, args);

        public override async Task Cleanup(Args args)
        {
            await base.Cleanup(args);
            await Write(this, args);
        }
    }

    public sealed class OneModal : Modal<OfStack>;
    public sealed class OneScreen : Screen<OfStack>;
    public sealed class OneActivity : Activity<OfActivity>;

    /// <summary>
    /// Windows are asked for by the template's name, "ModalA", but the diary shows the node's name,
    /// "A".
    /// </summary>
    [Template("ModalA")] static OneModal ModalA() => new Node("A").Add<OneModal>();
    [Template("ModalB")] static OneModal ModalB() => new Node("B").Add<OneModal>();
    [Template("ScreenA")] static OneScreen ScreenA() => new Node("A").Add<OneScreen>();
    [Template("ScreenB")] static OneScreen ScreenB() => new Node("B").Add<OneScreen>();
    [Template("ActivityA")] static OneActivity ActivityA() => new Node("A").Add<OneActivity>();
    /// <summary>
    /// A node without any window on it, for the test of an opening that must fail.
    /// </summary>
    [Template("NoWindow")] static Node NoWindow() => new("stray");
}
