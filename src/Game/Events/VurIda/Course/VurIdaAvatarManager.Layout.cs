/*
 * Builds the course and the splash that a falling figure makes. Drawing order follows building
 * order: prize, pots from far to near, then the crowd. Splash is handed to each fall as its
 * callback and uses the crowd's place in that order to put rings behind the figures.
 */
using System.Numerics;

namespace Tavolix.Events;

public sealed partial class VurIdaAvatarManager
{
    static readonly Curve spread = Curve.Of((0, 0.3f), (0.4f, 1), (1, 1.4f));

    /// <summary>Sets the pots into a scene, the far ones first, and the prize behind the last.</summary>
    public static VurIdaAvatarManager Build(Node scene, Label textStage, Label textPeople)
    {
        var finish = VurIdaStage.All[^1].Lid;
        RaceLook.Prize(scene, 0.72f).At(finish.X, finish.Y + 140);
        RaceLook.PrizeChip(scene).At(finish.X + 285, finish.Y + 130);
        var pots = new VurIdaVisual[VurIdaStage.All.Count];
        // The stages are numbered before they are reversed, so pot 7 is built first but still
        // lands in slot 7, and nearer pots cover those further off.
        foreach (var (i, stage) in VurIdaStage.All.Index().Reverse())
        {
            string picture = i == VurIdaManager.LastStage ? "pot-finish" : "pot";
            pots[i] = VurIdaVisual.Build(scene, stage.Scale, i > 0 ? $"{i}" : "", picture).At(stage.Lid.X, stage.Lid.Y);
        }
        return scene.Add(new VurIdaAvatarManager
        {
            VurIdaAvatarContainer = Kit.Area(scene, 0, 0).Named("Crowd"), VurIdaVisualArray = pots, TextStage = textStage, TextPeople = textPeople,
        });
    }

    /// <summary>Rings behind the figure that has hit the soup, and drops in front of it.</summary>
    void Splash(Vector2 point)
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxRaceSplash, 0);
        // Taking the crowd's index pushes the crowd one step forward, which leaves the rings
        // behind it. The drops stay last, in front.
        Once(new() { Pictures = [Kit.Picture("vurida/ring")], Burst = 1, Rate = 4, Seconds = 0.6f, Life = 0.7f, SizeOverLife = spread })
            .SiblingIndex = VurIdaAvatarContainer.SiblingIndex;
        Once(new()
        {
            Pictures = [Kit.Picture("vurida/drop")], Burst = 14, Area = new(60, 10), Life = (0.45f, 0.65f), Speed = (380, 720), Direction = (55, 125),
            Pull = new(0, -2200), Size = (0.5f, 1.1f),
        });

        Node Once(ParticleStyle style)
        {
            var particles = Festival.Emitter(Node, style, playsAtOnce: true).At(point.X, point.Y);
            // Each fall makes two new emitters, which remove themselves when they have played out.
            particles.Ended += particles.Node.Destroy;
            return particles.Node;
        }
    }
}
