using System.Reflection;
using R3;

namespace Tavolix.UiFramework;

/// <summary>Holds for each window there is: a new one is covered as soon as its layout is written.</summary>
[Collection(nameof(Alone))]   // subscriptions are counted for the whole process
public class EveryWindowTests
{
    static readonly Dictionary<string, Type> windows = new[] { typeof(Launcher), typeof(EveryWindowTests) }
        .SelectMany(type => type.Assembly.GetTypes())
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(method => method.ReturnType.IsSubclassOf(typeof(Window)) && method.IsDefined(typeof(TemplateAttribute)))
        .ToDictionary(method => method.GetCustomAttribute<TemplateAttribute>()!.Name, method => method.ReturnType);

    public static TheoryData<string> Windows => [.. windows.Keys];

    [Theory]
    [MemberData(nameof(Windows))]
    public void Opened_and_closed_again_and_again_it_leaves_nothing_behind(string name)
    {
        ObservableTracker.EnableTracking = true;
        using var test = new WindowWorld();
        OpenAndClose();                                             // what is made once for all may stay
        var before = Remains();
        for (int i = 0; i < 4; i++) OpenAndClose();
        Assert.Equal(before, Remains());

        Traces Remains()
        {
            test.Run.Seconds(1);                                    // music fades, sounds end
            GC.Collect();                                           // the tracker still knows what earlier worlds have left
            return Traces.Now();
        }

        void OpenAndClose()
        {
            test.Finish(Open());
            test.Finish(Close());
        }

        Task Open() =>
            windows[name].IsSubclassOf(typeof(Modal)) ? test.Modals.PushAsync(name)
            : windows[name].IsSubclassOf(typeof(Screen)) ? test.Screens.PushAsync(name)
            : test.Activities.ShowAsync(name);

        Task Close() => (test.Modals.Current ?? test.Screens.Current ?? (Window)test.Activities.Activities[name]).CloseAsync();
    }
}
