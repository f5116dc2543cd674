using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>Announces a feature that the last win has opened: its picture and name rise over the stall, then fly to its button.</summary>
public static class FeatureNews
{
    const int New = 1026;
    const float Size = 300, Height = 10, Rise = 0.35f, Stay = 1.5f, Flight = 0.45f;

    /// <summary>Takes no clicks and holds nothing up. An event that is not running has no button, and is not announced.</summary>
    public static async Task Show(LevelPage page, CancellationToken end)
    {
        var news = DefaultGlobalConfig.Instance.FeatureUnlocks.Find(it => it.levelUnlocked == GameManager.Instance.Level && it.titleTextId > 0);
        if (news is null || page.IconTargets.GetValueOrDefault(news.featureName) is not { IsActiveInTree: true } button) return;

        var medal = Festival.Medal(page.Overlay, Look.Reward, Size).At(0, Height).Named(nameof(FeatureNews));
        medal.BlocksPointer = false;
        Kit.Icon(medal, "gift", Size * 0.8f).At(0, 8).Picture = news.iconReward;
        Kit.Text(medal, New, Look.Title).Size(600, 110).Top(-105);
        var name = Kit.Note(medal, "").Size(640, 96).Bottom(-104).Label();
        name.Text = Kit.Text(news.titleTextId);
        name.Style = Look.Heading;
        var node = medal.Node;

        AudioManager.Instance.PlaySoundFx(AudioKey.SfxGrillUnlock, 0);
        Festival.Sparkles(medal).Play();
        _ = node.PopIn(Rise);
        await Wait.Seconds(Rise + Stay, end);
        _ = node.ScaleTo(0.3f, Flight, Ease.InQuad);
        await Tween.Run(node.Position, button.Position, Flight, (Vector3 at) => node.Position = at, Ease.InQuad, node);
        node.Destroy();
        button.Punch(0.35f);
    }
}
