using System.Numerics;

namespace Tavolix.Events;

/// <summary>Breaks a lock: it hops up, spins, and falls out of the window.</summary>
public static class FlyingLock
{
    const float Rise = 200, Fall = 5000;

    /// <summary>Hides the lock and lets a copy fly. A lock that its list has scrolled out of sight just disappears.</summary>
    public static async Task Break(Image shut)
    {
        var place = shut.Node;
        bool isSeen = place.IsActiveInTree && place.GetInParents<Clip>()?.Node.Rect.Contains(place.Position) != false;
        place.IsActive = false;
        if (!isSeen) return;

        var copy = Kit.Icon(place.Parent!, "lock").Size(place.Rect.Width, place.Rect.Height).Named("Flying lock");
        var node = copy.Node;
        copy.Picture = shut.Picture;
        node.Position = place.Position;
        node.LocalScale = place.LocalScale;
        // As a child of the window the copy is neither clipped by the list nor covered by the rows below.
        node.SetParent(place.GetInParents<Window>()?.Node ?? place.Parent);
        var start = node.LocalPosition;
        var scale = node.LocalScale;
        var top = start + Vector3.UnitY * Rise;

        AudioManager.Instance.PlaySoundFx(AudioKey.SfxGrillUnlock, 0);
        _ = Tween.Run(0f, 360f, 1, angle => node.Angle = angle, Ease.Linear, node);
        await Tween.Run(start, top, 0.3f, at => node.LocalPosition = at, Ease.OutQuad, node);
        await Tween.Run(top, start - Vector3.UnitY * Fall, 0.7f, at => node.LocalPosition = at, Ease.InQuart, node);
        await Tween.Run(scale, Vector3.Zero, 0.2f, size => node.LocalScale = size, Ease.InBack, node);
        node.Destroy();
    }
}
