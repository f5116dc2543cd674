/*
 * Fixes the JSON layout in which records are stored, member by member, and the way it is read
 * back. Names come from fields, so an auto property appears under its compiler-made backing field
 * name, and renaming a property changes the stored format. Record gathers the kinds of member that
 * matter, and Stored is the exact text for a new one.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using R3;

namespace Tavolix.Foundation;

public class FieldJsonTests
{
    enum Kind { Plain, Odd = 5 }

    class Base
    {
        public int first = 1;
    }

    class Inner
    {
        public int Amount { get; set; } = 3;
    }

    /// <summary>
    /// Members of the base class are written first. The readonly field, the ignored one, the
    /// delegate and the computed property must not appear in the text.
    /// </summary>
    sealed class Record : Base
    {
        public string? Name { get; set; }
        public Kind kind = Kind.Odd;
        public Vector3 Place { get; set; } = new(1, 2.5f, -3);
        public Vector2Int size = new(4, 5);
#pragma warning disable IDE1006 // named as in stored files
        [JsonInclude] private int m_Value = 6;
#pragma warning restore IDE1006
        readonly int hidden = 7;
        [field: JsonIgnore] public bool IsDirty { get; set; }
        public Action? Changed { get; set; }
        public int Derived => m_Value + hidden;
        public ReactiveProperty<bool> Seen { get; set; } = new(true);
        public Inner? Nested { get; set; }
        public List<int> Numbers { get; set; } = [1, 2];
        public Inner[]? Rows { get; set; }
    }

    /// <summary>
    /// Null members are not written as null: Name becomes an empty text, Rows an empty list, and
    /// Nested a whole object with its default amount of 3.
    /// </summary>
    const string Stored =
        """
        {"first":1,"<Name>k__BackingField":"","kind":5,"<Place>k__BackingField":{"x":1,"y":2.5,"z":-3},
        "size":{"x":4,"y":5},"m_Value":6,"<Seen>k__BackingField":{"value":true},
        "<Nested>k__BackingField":{"<Amount>k__BackingField":3},"<Numbers>k__BackingField":[1,2],"<Rows>k__BackingField":[]}
        """;

    [Fact]
    public void Writes_every_stored_member_in_declared_order() =>
        Assert.Equal(Stored.ReplaceLineEndings(""), FieldJson.Write(new Record()));

    [Fact]
    public void Reading_replaces_what_is_there_and_keeps_what_is_absent()
    {
        var read = FieldJson.Read<Record>(
            """
            {"m_Value":60,"<Numbers>k__BackingField":[9],"<Name>k__BackingField":null,"unknown":{"a":[1]},
            "<Place>k__BackingField":{"x":7,"y":8,"z":9},"size":{"x":10,"y":11},"<Seen>k__BackingField":{"value":false},
            "<Rows>k__BackingField":[{"<Amount>k__BackingField":12},{}]}
            """)!;

        // The list from the text replaces the default [1, 2] instead of being added to it.
        Assert.Equal([9], read.Numbers);
        // Derived shows the private field: 60 from the text plus the untouched 7 of the readonly
        // field. Kind was absent and keeps Odd.
        Assert.Equal((67, Kind.Odd, new Vector3(7, 8, 9), new Vector2Int(10, 11)), (read.Derived, read.kind, read.Place, read.size));
        Assert.False(read.Seen.Value);
        // The second row is an empty object, so its amount stays at the default 3.
        Assert.Equal([12, 3], read.Rows!.Select(row => row.Amount));
        Assert.Null(read.Nested);
    }

    /// <summary>
    /// In turn: text cut short, a word for a number, a fraction for an integer, an object for a
    /// list, text after the end, and a list as the root.
    /// </summary>
    [Theory]
    [InlineData("{\"first\":")]
    [InlineData("{\"first\":\"one\"}")]
    [InlineData("{\"first\":1.5}")]
    [InlineData("{\"<Numbers>k__BackingField\":{}}")]
    [InlineData("{} more")]
    [InlineData("[]")]
    public void Text_that_is_no_record_fails(string text) => Assert.ThrowsAny<JsonException>(() => FieldJson.Read<Record>(text));

    /// <summary>
    /// JSON has no numbers for NaN and infinity, so only the round trip is checked here, not how
    /// they are written.
    /// </summary>
    [Fact]
    public void Broken_numbers_are_stored_all_the_same()
    {
        var read = FieldJson.Read<Vector2>(FieldJson.Write(new Vector2(float.NaN, float.PositiveInfinity)));

        Assert.True(float.IsNaN(read.X) && float.IsPositiveInfinity(read.Y));
    }

    sealed class Dated
    {
        public DateTime When;
    }

    /// <summary>
    /// Refusing while writing makes the mistake show at once, before a value is lost in a stored
    /// file.
    /// </summary>
    [Fact]
    public void A_member_that_could_not_be_read_back_is_refused() =>
        Assert.Throws<NotSupportedException>(() => FieldJson.Write(new Dated { When = default }));
}
