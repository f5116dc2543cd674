/*
 * Checks two weighted draw tables by asking for the item at each roll from zero, which makes the
 * random draw predictable. An item covers as many rolls as its weight, and a roll at or past the
 * total gives null.
 */
namespace Tavolix.Foundation;

public class ChanceTests
{
    [Fact]
    public void Chance_table_merges_draws_and_forgets()
    {
        var table = new ChanceTable<string>();
        table.AddItem("never", 0);
        table.AddItem("a", 1);
        table.AddItem("b", 1);
        table.AddItem("b", 1);

        // Adding b twice merges into weight 2, so rolls 1 and 2 give b, and the item of weight 0
        // is not drawn.
        Assert.Equal(["a", "b", "b", null], Enumerable.Range(0, 4).Select(table.GetItem));
        table.ChangeValueChance("a", 5);
        Assert.Equal((7, 500f / 7, 0f), (table.total, table.GetPercentage("a"), table.GetPercentage("x")));

        // With a at 0 only b can be drawn, so the random call has one possible result.
        table.ChangeValueChance("a", 0);
        Assert.Equal("b", table.GetRandomItemAndRemove());
        Assert.Equal((0, null), (table.total, table.GetRandomItemAndRemove()));
    }

    [Fact]
    public void Probability_table_draws_by_weight_and_shows_percentages_on_demand()
    {
        var table = new Probability<string>(["a", "b", "c"]);
        table.m_ProbabilityValueList[0].m_Chance = 0;
        table.m_ProbabilityValueList[1].AddChance(2);

        // Weights start at 1, so b has 1 + 2 = 3 and covers rolls 0 to 2.
        Assert.Equal(["b", "b", "b", "c", null], Enumerable.Range(0, 5).Select(table.GetItem));
        Assert.Equal(0, table.GetPercentage("b"));
        table.OnInspectorInit();
        Assert.Equal((75, 25), (table.GetPercentage("b"), table.GetPercentage("c")));

        var copy = new Probability<string>([]);
        Assert.Null(copy.GetRandomItem());
        copy.Clone(table);
        // Weights and total are copied, but the percentage is 0 until it is computed for the copy
        // too.
        Assert.Equal((4, 3, 0f), (copy.Total, copy.GetValue("b"), copy.GetPercentage("b")));
    }
}
