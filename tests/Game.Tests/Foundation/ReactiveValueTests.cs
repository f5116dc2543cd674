/*
 * Tests values and lists that tell their subscribers about changes, and the three forms in which
 * they are stored: JSON by field, JSON by name and bytes. Loading has to leave the value and what
 * subscribers hear in agreement, whichever way the value came in. A ReactiveList keeps a plain
 * list and an observable one, and changes to either must show in the other.
 */
using R3;

namespace Tavolix.Foundation;

public class ReactiveValueTests
{
    sealed class Player
    {
        public ReactiveValue<int> Level { get; set; } = new(5);
        public List<ReactiveValue<bool>> Owned { get; set; } = [];
    }

    [Fact]
    public void Subscribers_hear_the_value_at_once_and_each_change_once()
    {
        var level = new ReactiveValue<int>(3);
        var heard = new List<(int, int)>();
        // The handler also reads level.Value, to show that the value is already the new one when
        // subscribers are told.
        level.ReactiveProperty.Subscribe(value => heard.Add((value, level.Value)));

        // Setting an equal value is not a change and must not be heard.
        level.Value = 3;
        level.Value = 4;

        Assert.Equal([(3, 3), (4, 4)], heard);
    }

    [Fact]
    public void A_loaded_value_reaches_who_subscribes_after_loading()
    {
        // Reading by field fills m_Value directly, past the setter, so a subscriber who comes
        // later must still be given 12 and not the initial value.
        var player = FieldJson.Read<Player>("""{"<Level>k__BackingField":{"m_Value":12}}""")!;
        int heard = 0;
        player.Level.ReactiveProperty.Subscribe(value => heard = value);

        Assert.Equal((12, 12), (player.Level.Value, heard));
    }

    [Fact]
    public void Combined_values_are_heard_together()
    {
        var (number, text) = (new ReactiveValue<int>(1), new ReactiveValue<string>("a"));
        var heard = new List<(int, string)>();
        // The subscription ends with this statement: the pair is heard once on subscribing and
        // once for the 2, but not for the later "b".
        using (number.CombineLatest(text, heard.Add)) number.Value = 2;
        text.Value = "b";

        Assert.Equal([(1, "a"), (2, "a")], heard);
    }

    [Fact]
    public void By_name_a_reactive_value_is_just_its_value()
    {
        var player = new Player { Level = new(12), Owned = [new(true), new(false)] };
        string json = DataSerializer.ToJson(player);

        // White space is removed because only the content matters here, not the layout.
        Assert.Equal("""{"Level":12,"Owned":[true,false]}""", string.Concat(json.Where(c => !char.IsWhiteSpace(c))));
        Assert.Equal(12, DataSerializer.FromJson<Player>(json)!.Level.Value);
        // A null in the text leaves the property with its default object instead of taking the
        // object away.
        Assert.Equal(5, DataSerializer.FromJson<Player>("""{"Level":null}""")!.Level.Value);
    }

    [Fact]
    public void A_plain_list_follows_its_observable_one()
    {
        var list = new ReactiveList<string>(["a", "b", "c"]);
        var observed = list.ObservableList;

        // Step by step: the move gives b, c, a; the assignment x, c, a; the removal x, a; the
        // addition x, a, d. Each kind of change has its own way into the plain list.
        observed.Move(0, 2);
        Assert.Equal(["b", "c", "a"], list.Value);
        observed[0] = "x";
        observed.RemoveAt(1);
        observed.Add("d");
        Assert.Equal(["x", "a", "d"], list.Value);
        Assert.Same(observed, list.ObservableList);

        // Replacing the whole plain list must reach the observable side too.
        list.Value = ["z"];
        Assert.Equal(["z"], list.ObservableList);
    }

    [Fact]
    public void Values_and_lists_have_a_byte_form()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        using var reader = new BinaryReader(bytes);
        ReactiveBytes.Serialize(writer, new ReactiveValue<int>(12));
        // A leading 1 says that a value follows, then come the four bytes of the integer, lowest
        // first.
        Assert.Equal([1, 12, 0, 0, 0], bytes.ToArray());
        ReactiveBytes.Serialize(writer, new ReactiveList<string>(["a", "b"]));
        ReactiveBytes.Serialize(writer, (ReactiveValue<float>?)null);
        // Two bare markers: 0 stands for no value, and 2 is neither of the valid ones.
        writer.Write([0, 2]);
        // Writer and reader share one stream, so it has to be rewound, and everything is read in
        // the order it was written.
        bytes.Position = 0;

        Assert.Equal(12, ReactiveBytes.Deserialize<int>(reader)!.Value);
        Assert.Equal(["a", "b"], ReactiveBytes.DeserializeList<string>(reader)!.Value);
        Assert.Null(ReactiveBytes.Deserialize<float>(reader));
        // With the marker 0 the object passed in is returned unchanged; without one, as in the
        // line before, the result is null.
        Assert.Equal(7, ReactiveBytes.Deserialize(reader, new ReactiveValue<int>(7))!.Value);
        Assert.Throws<InvalidDataException>(() => ReactiveBytes.Deserialize<int>(reader));
    }
}
