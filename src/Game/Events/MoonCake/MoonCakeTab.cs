/*
 * Holds a row of tab buttons and cross-fades between their contents. Build makes the frame, then
 * AddTab appends a button, its content and its open face to three lists that must stay in step, as
 * one index serves them all. Tabs have to be added before the first run, which wires the buttons
 * found by then and opens tab 0.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Tabs whose contents fade into each other. A content takes input only once it is fully there.</summary>
public sealed class MoonCakeTab : Component
{
    const float FadeSeconds = 0.3f, TabHeight = 104;

    /// <summary>
    /// The old content leaves faster than the new one arrives: halfway through, a content that
    /// started at full alpha is down to 0.15.
    /// </summary>
    static readonly Curve showCurve = Curve.Of((0, 0), (0.4f, 0.25f), (1, 1)), hideCurve = Curve.Of((0, 0), (0.5f, 0.85f), (1, 1));

    TweenHandle fade;

    public List<Button> TabButtons { get; } = [];
    public List<Group> TabContents { get; } = [];
    /// <summary>The face that a tab has while it is open.</summary>
    public List<Node> ObjectImages { get; } = [];
    public required Row TabRow { get; init; }
    public int TargetIndex { get; private set; }

    public void OpenTab(int index)
    {
        TargetIndex = index;
        // Fades start from the present alphas, so switching in the middle of a fade doesn't jump:
        // a content at 0.6 goes on from 0.6.
        float[] before = [.. TabContents.Select(static content => content.Alpha)];
        for (int i = 0; i < TabContents.Count; i++)
        {
            ObjectImages[i].IsActive = i == index;
            // The chosen content is shut too, until the fade is done.
            LetIn(TabContents[i], false);
        }
        // Left running, the earlier fade would go on writing alphas and let its own tab take input
        // at its end.
        fade.Cancel();
        fade = Tween.Run(0f, 1f, FadeSeconds, Blend, Ease.Linear, this, onDone: () => LetIn(TabContents[index], true));

        void Blend(float progress)
        {
            for (int i = 0; i < TabContents.Count; i++)
                TabContents[i].Alpha = float.Lerp(before[i], i == index ? 1 : 0, Math.Clamp((i == index ? showCurve : hideCurve).At(progress), 0, 1));
        }
    }

    protected override void OnFirstRun()
    {
        foreach (var (index, button) in TabButtons.Index()) button.SetOnClickDestination(() => OpenTab(index)).RegisterTo(Life);
        OpenTab(0);
    }

    static void LetIn(Group content, bool takesInput) => content.IsInteractable = content.BlocksPointer = takesInput;

    public static MoonCakeTab Build(Place card, float width, float height)
    {
        var area = Kit.Area(card, width, height).Named("Tabs");
        Kit.Field(area, width, height - TabHeight - 20).Bottom(0);
        return area.Add(new MoonCakeTab { TabRow = Kit.Row(area, width, TabHeight, 16).Top(0) });
    }

    /// <summary>Adds a tab and returns its content, to be filled.</summary>
    public Node AddTab(int textId)
    {
        var button = Kit.BareButton(TabRow, MoonCakeLook.Jade, 280, TabHeight).Share().Named($"Tab{TabButtons.Count}");
        // The field behind is 8 taller than the content, which sits 4 above its bottom, so a
        // margin of 4 remains above and below.
        var content = Kit.Area(this, Node.Rect.Width, Node.Rect.Height - TabHeight - 28).Bottom(4).Add<Group>();
        // The first tab starts visible, matching the tab that the first run opens.
        content.Alpha = TabContents.Count == 0 ? 1 : 0;
        TabButtons.Add(button);
        TabContents.Add(content);
        ObjectImages.Add(Kit.Body(button, 0, 0, MoonCakeLook.Lacquer.ForHeight(TabHeight) with { Shadow = default }).Fill().Node);
        Kit.Text(button, textId, Look.Number).Fill(new Edges(24, 10, 24, 20));
        return content.Node;
    }
}
