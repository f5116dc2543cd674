/*
 * Pins down how JSON, CSV text, loose key lists and a remote sheet turn into rows or objects, gaps
 * and duplicates included.
 */
namespace Tavolix.Foundation;

public class TableTests
{
    sealed class Row
    {
        public int Speed { get; set; }
        public string Name { get; set; } = "";
    }

    /// <summary>
    /// The header unites the members of all objects, so c is a column although the first row lacks
    /// it. An absent member and a null both give an empty cell.
    /// </summary>
    [Fact]
    public void Rows_become_csv() => Assert.Equal(
        "a,b,c\n1,\"x,\"\"y\"\"\",\n,,2.5\n",
        ASheetTable.JsonToCsv("""[{"a":1,"b":"x,\"y\""},{"c":2.5,"b":null}]"""));

    [Fact]
    public void Csv_becomes_rows()
    {
        // The header names id twice: a later cell overwrites the earlier one, unless the row ends
        // before it. The last row thus gives 3, and its 4, beyond the header, is dropped.
        const string text = "id,name,id\r\n1,\"Ann\"\n\n,Bob,3,4\r";

        var rows = ACsvReader.ReadDataFromString(text);
        Assert.Equal([new() { ["id"] = "1", ["name"] = "Ann" }, new() { ["id"] = "3", ["name"] = "Bob" }], rows);
        Assert.Single(ACsvReader.Read(text));
        Assert.Empty(ACsvReader.Read("id,name\n\n"));
    }

    [Fact]
    public void A_flat_list_fills_an_object()
    {
        // Neither at nor the lower-case name matches a property, so Bob does not replace Ann.
        var row = AJsonReader.DeserializeObject<Row>("Speed: 3, at: 10:30, Name: \"Ann\", name: Bob")!;

        Assert.Equal((3, "Ann"), (row.Speed, row.Name));
    }

    /// <summary>
    /// A null row is dropped, which puts the real one at index 0; no reply gives no table.
    /// </summary>
    [Theory]
    [InlineData("""[{"Level":5,"Time":"95.5"}]""", "95.5")]
    [InlineData("""[null,{"Time":"95.5"}]""", "95.5")]
    [InlineData(null, null)]
    public void A_remote_table_or_none(string? reply, string? time)
    {
        using var world = new EmptyWorld();
        Http.Shared = new Http(new Answering(path => path == "/sheet/tab" ? reply : ""));
        ASheetTable.ServiceAddress = "https://example.test/";
        var table = world.Finish(ASheetTable.GetDataTable("sheet", "tab"));

        Assert.Equal(time, table?[0]["Time"]);
    }
}
