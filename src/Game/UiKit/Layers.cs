namespace Tavolix.UiKit;

/// <summary>The sorting orders of the interface, from back to front. All lie in front of the board.</summary>
public static class Layers
{
    public const int Screens = 10_000, Modals = 11_000;
    /// <summary>Popups count up from here, and so does a modal that opens while one is shown: the latest lies in front.</summary>
    public const int Popups = 12_000;
    public const int ServerPopups = 19_000;
    public const int Activities = 20_000;
    /// <summary>Toasts and tooltips.</summary>
    public const int Overlay = 21_000;
    public const int Adverts = 22_000;

    public static int SortingLayer => SortingLayers.Count - 1;

    /// <summary>Makes a node a canvas of that order which fills the game's window.</summary>
    public static Canvas AddCanvas(Node node, int order)
    {
        var canvas = node.Add(new Canvas { FollowsCamera = true, SortingLayer = SortingLayer, SortingOrder = order });
        canvas.Fit(World.Current.Camera);
        return canvas;
    }
}
