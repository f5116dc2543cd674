/*
 * Tests values that are put together from contributions, each kept under the number of its source.
 * Adding or removing one recomputes the value, and the callback given at construction is told of
 * it. The first tests cover multiplying, least value, yes or no, colours and priorities. The last
 * two let contributions depend on time and therefore need a running world.
 */
using System.Numerics;

namespace Tavolix.Foundation;

public class ModifierTests
{
    [Fact]
    public void Contributions_combine_and_changes_are_told()
    {
        int told = 0;
        var slow = new FloatMulModifierWithRegisteredSource(() => told++);
        slow.AddModifier(1, 0.5f);
        slow.AddModifier(2, 0.8f);
        Assert.Equal(0.4f, slow.Value);
        slow.RemoveModifier(1);
        slow.RemoveModifier(9);
        // 0.5 × 0.8 is 0.4, and without the first source 0.8 remains. Four calls give three
        // notices, since removing the unknown source 9 changes nothing.
        Assert.Equal((0.8f, 3), (slow.Value, told));

        var least = new FloatMinModifierWithRegisteredSource(10);
        Assert.Equal(10, least.Value);
        least.AddModifier(1, 12);
        least.AddModifier(2, 7);
        Assert.Equal(7, least.Value);

        told = 0;
        var held = new BoolModifierWithRegisteredSource(() => told++);
        held.AddModifier(1);
        held.AddModifier(1);
        // The same source counts once, however often it is added, and the repetition is not told.
        Assert.Equal((true, 1), (held.Value, told));
        held.ClearAll();
        held.RemoveModifier(1);
        // Unlike the multiplying one above, this type also tells of calls that leave the value as
        // it was: two more notices for a single change.
        Assert.Equal((false, 3), (held.Value, told));
    }

    [Fact]
    public void Colours_blend()
    {
        var tint = ColorBlendModifierWithRegisteredSource.Multiply();
        // A new multiplying tint is zero until something is added, but one that has been emptied
        // is one. Code that reads it before the first contribution gets transparent black.
        Assert.Equal(Vector4.Zero, tint.Value);
        tint.AddModifier(1, new(1, 0.5f, 0.5f, 1));
        tint.AddModifier(2, new(0.5f, 1, 1, 1));
        Assert.Equal(new Vector4(0.5f, 0.5f, 0.5f, 1), tint.Value);
        tint.RemoveAllModifier();
        Assert.Equal(Vector4.One, tint.Value);

        var glass = ColorBlendModifierWithRegisteredSource.AlphaBlend();
        glass.AddModifier(1, new(1, 0, 0, 0.5f));
        // Every channel is multiplied by the alpha of 0.5, and so is alpha itself, which gives
        // 0.25.
        Assert.Equal(new Vector4(0.5f, 0, 0, 0.25f), glass.Value);
    }

    [Fact]
    public void The_highest_priority_wins_and_the_first_of_equals()
    {
        int told = 0;
        var skin = new ComponentOverrideWithRegisteredSource<string>(() => told++);
        skin.AddModifier(1, "a", 1);
        skin.AddModifier(2, "b", 1);
        Assert.Equal("a", skin.ValueHighestPriority);
        skin.AddModifier(3, "c", 2);
        Assert.Equal("c", skin.ValueHighestPriority);
        skin.RemoveModifier(3);
        // Four calls but three notices: adding "b" at equal priority left "a" on top, so nothing
        // was told.
        Assert.Equal(("a", 3), (skin.ValueHighestPriority, told));
        skin.RemoveModifier(1);
        skin.RemoveModifier(2);
        Assert.Null(skin.ValueHighestPriority);
    }

    sealed class Cook : Component;

    [Fact]
    public void A_countdown_restarts_and_then_takes_its_contribution_away()
    {
        using var world = new EmptyWorld();
        var speed = new FloatMulModifierWithRegisteredSource();
        var countdown = new ModifierFloatCountdown(new Node().Add<Cook>(), speed);

        countdown.Add(1, 2, 1);
        world.Run.Seconds(0.6);
        // Adding source 1 again replaces its value and starts its second anew. At 1.2 seconds the
        // first countdown would have been over, yet 3 still holds; it ends at 1.6, before the last
        // check at 1.7.
        countdown.Add(1, 3, 1);
        world.Run.Seconds(0.6);
        Assert.Equal(3, speed.Value);
        world.Run.Seconds(0.5);
        Assert.Equal(1, speed.Value);
    }

    [Fact]
    public void A_contribution_can_move()
    {
        using var world = new EmptyWorld();
        var speed = new FloatAddModifierWithRegisteredSource();
        bool finished = false;
        speed.IETween(new Node(), 0, 10, t => t, 1.005f, () => finished = true).Forget();

        world.Run.Seconds(0.5);
        // Halfway the value is about 5; the range leaves room for the length of a frame.
        Assert.InRange(speed.Value, 4.5f, 5.5f);
        world.Run.Seconds(0.6);
        Assert.Equal((true, 10), (finished, speed.Value));      // though its last frame comes after the end
    }
}
