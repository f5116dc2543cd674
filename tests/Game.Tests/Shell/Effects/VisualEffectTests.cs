/*
 * Plays pooled effects in an empty world and reads the pool's stack counts to see when one is
 * taken and given back.
 */
using System.Numerics;

namespace Tavolix.Shell;

public class VisualEffectTests
{
    [Fact]
    public void Effects_come_from_the_pool_and_go_back_once()
    {
        using var world = new EmptyWorld();
        Template.Register(typeof(VisualEffectManager).Assembly);
        var manager = VisualEffectManager.Instance;
        world.Run.Frames();
        var ice = Template.Find("IceBreak");
        Assert.Equal(5, SimplePool.GetStackCount(ice));

        manager.PlayVisualEffect(VisualEffectType.IceBreak, Vector3.One);
        var effect = world.World.Find<AnimationVisualEffect>()!;
        GamePlayEvent.OnDelivery!(new DeliveryInfo());
        Assert.Equal((4, Vector3.One), (SimplePool.GetStackCount(ice), effect.Node.Position));

        // Played again before its end, it has its whole time once more.
        world.Run.Seconds(effect.Duration - 0.2);
        effect.Play();
        // The two waits add up to twice the duration less 0.4 s. That is past the end of the first
        // play for any effect longer than 0.4 s, yet the count is still 4. About 0.2 s are left,
        // which the next wait covers.
        world.Run.Seconds(effect.Duration - 0.2);
        Assert.Equal(4, SimplePool.GetStackCount(ice));
        world.Run.Seconds(0.4);
        Assert.Equal(5, SimplePool.GetStackCount(ice));
        Assert.Equal(5, SimplePool.GetStackCount(Template.Find("DeliverySpicy")));
    }
}
