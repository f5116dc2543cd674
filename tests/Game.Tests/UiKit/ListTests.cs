/*
 * Tests the kit's lists in a WindowWorld: the scrolling row list, the pooled and the reusing slot
 * lists, and the single reward cell. LineRow gives its node the height its Line asks for, and
 * Lines makes records of uneven height, so places can be worked out by hand and compared with what
 * Height reads.
 */
namespace Tavolix.UiKit;

public sealed class ListTests
{
    sealed record Line(int Number, float Height = 100);

    sealed class LineRow : SlotBase<Line>
    {
        public override void InitData(Line data)
        {
            base.InitData(data);
            Node.Rect.Height = data.Height;
        }

        public static LineRow Build(Node parent)
        {
            var button = Kit.BareButton(parent, Look.Quiet, 600, 100);
            // The button is handed over as btnChoose, which is how a tap on the row reaches the
            // list as a choice.
            return button.Node.Add(new LineRow { btnChoose = button });
        }
    }

    static Node Page(WindowWorld test) => Kit.Area(test.Screens, 1080, 1920);
    /// <summary>
    /// The remainder is taken before the sum, so heights run from 80 to 279: 80 for number 0, 117
    /// for 1, 102 for 6. They depend on the number alone, so a record is the same whichever range
    /// it came from.
    /// </summary>
    static Line[] Lines(int from, int count) => [.. Enumerable.Range(from, count).Select(i => new Line(i, 80 + i * 37 % 200))];
    /// <summary>
    /// The row's place seen from the list: 0 is the middle and up is positive. The row must be
    /// built, as RowAt gives null otherwise.
    /// </summary>
    static float Height(RowList<Line> rows, int index) => rows.Node.ToLocal(rows.RowAt(index)!.Node.Position).Y;

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void A_long_list_builds_only_the_rows_in_sight_and_scrolls_to_any(float seconds)
    {
        using var test = new WindowWorld();
        var rows = Kit.Rows<Line>(Page(test), 700, 1000, 100).Of(LineRow.Build);
        var chosen = new List<int>();
        rows.Chosen += row => chosen.Add(row.slotData.Number);
        rows.Show(Lines(0, 500));
        rows.ScrollTo(321, seconds);
        test.Run.Seconds(1);

        Assert.Equal(0, Height(rows, 321), tolerance: 1);
        // With the gap of 20, even the lowest rows take 100 each, so about ten fill the 1000
        // height; the limit of 14 leaves a few to spare.
        Assert.InRange(rows.Scroll.Content.Children.Length, 5, 14);
        test.Run.Tap(rows.Node);
        Assert.Equal([321], chosen);

        rows.ScrollToEnd(seconds);
        test.Run.Seconds(1);
        // The lower edge of the last row: the list ends at -500, and 20 of padding stays free.
        Assert.Equal(-480, Height(rows, 499) - rows.Items[499].Height / 2, tolerance: 1);
        rows.Show(Lines(0, 2));
        // The short list starts at the top again: 500 less 20 of padding, less half of row 0's
        // height of 80.
        Assert.Equal(480 - 40, Height(rows, 0), tolerance: 1);
        Assert.Null(rows.RowAt(2));
    }

    [Fact]
    public void What_is_in_sight_stays_put_when_rows_come_above_and_while_they_are_measured()
    {
        using var test = new WindowWorld();
        var rows = Kit.Rows<Line>(Page(test), 700, 1000, 100).Of(LineRow.Build);
        rows.Show(Lines(50, 50));
        float before = Height(rows, 0);
        // Fifty records come in above, so number 50 moves from index 0 to index 50 and must stay
        // where it was.
        rows.Show(Lines(0, 100), keepPlace: true);
        test.Run.Frames(2);
        Assert.Equal(before, Height(rows, 50), tolerance: 1);

        rows.Scroll.Shift(new(0, -600));
        test.Run.Frames(2);
        Assert.Equal(before - 600, Height(rows, 50), tolerance: 1);
        // Neighbours lie half of both heights plus the gap apart: (93 + 130) / 2 + 20 = 131.5. An
        // unmeasured row still at the 100 given to Rows would miss this.
        Assert.Equal((rows.Items[49].Height + rows.Items[50].Height) / 2 + 20, Height(rows, 49) - Height(rows, 50), tolerance: 1);
    }

    [Fact]
    public void A_pooled_list_reuses_its_slots_and_shows_the_records_in_order()
    {
        using var test = new WindowWorld();
        var list = Page(test).Add(new MainContentBase<LineRow, Line> { slotTemplate = LineRow.Build });
        list.InitData(Lines(0, 5));
        list.InitData(Lines(0, 3));
        Assert.Equal((3, 2), (list.slotActive.Count, list.slotDeActive.Count));
        // Giving back a slot that is already in the pool must not put it there twice.
        list.DeSpawnSlot(list.slotDeActive[0]);
        Assert.Equal(2, list.slotDeActive.Count);

        list.InitData(Lines(10, 5));
        // Two of the five slots come back from the pool, and the children must still stand in
        // record order, with no spare node among them.
        Assert.Equal(Lines(10, 5), list.Node.Children.ToArray().Select(node => node.Get<LineRow>()!.slotData));
    }

    [Fact]
    public void A_reusing_list_hides_what_is_left_over_and_knows_the_chosen_slot_before_its_window()
    {
        using var test = new WindowWorld();
        var list = new MainContent<LineRow, Line> { trsContentParents = Kit.Column(Page(test), 700, 1000).Node, slotPref = LineRow.Build };
        Line? chosen = null;
        // The callback reads currentSlotOnChoose, so this fails if the list calls it before noting
        // the choice.
        list.SetActionSlotCallBack(_ => chosen = list.currentSlotOnChoose!.slotData);
        list.InitData(Lines(0, 4));
        list.InitData(Lines(7, 2));
        test.Run.Frames(2);
        Assert.Equal([true, true, false, false], list.slots.Select(slot => slot.Node.IsActive));
        test.Run.Tap(list.slots[1].Node);
        // Slot 1 now holds the second record from 7 on, so 8; the two hidden slots are not counted
        // as used.
        Assert.Equal((8, 2), (chosen!.Number, list.totalSlotUsing));
    }

    [Theory]
    [InlineData(BoosterType.Swap, 2, "2")]
    [InlineData(SpecialResourceType.InfiniteLife, 3600, "1h")]
    [InlineData(SpecialResourceType.AvatarProfile, 3, "")]
    [InlineData(CurrencyType.Money, 0, null)]
    public void A_reward_cell_writes_what_fits_its_kind_and_hides_for_nothing(Enum kind, float amount, string? text)
    {
        using var test = new WindowWorld();
        var cell = Kit.Reward(Page(test));
        cell.InitData(new GameResource(kind, amount));
        // A null text in the cases stands for a hidden cell, an empty one for a cell shown without
        // an amount.
        Assert.Equal(text, cell.Node.IsActive ? cell.txtReward.Text : null);
    }
}
