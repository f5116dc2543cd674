/*
 * Tests the item view that shows a resource as picture and amount. Init shows a single thing;
 * InitSpecial shows a bundle behind one picture and offers a button that tells what is inside.
 */
namespace Tavolix.UiKit;

public class RewardItemTests
{
    /// <summary>
    /// Kind, value, picture, picture scale and amount text. Endless life turns seconds into hours,
    /// while things owned or not, such as the avatar, show no amount even for a value of 5.
    /// </summary>
    public static TheoryData<Enum, float, string, float, string> Resources => new()
    {
        { CurrencyType.Money, 250, "icons/coin", 1, "250" },
        { BoosterType.Swap, 3, "icons/booster-swap", 1, "3" },
        { SpecialResourceType.InfiniteLife, 3600, "icons/special-infinite-life", 1, "1h" },
        { SpecialResourceType.NoAds, 1, "icons/special-no-ads", 1, "" },
        { SpecialResourceType.AvatarProfile, 5, "profile/avatar-dog", 1.7f, "" },
    };

    [Theory]
    [MemberData(nameof(Resources))]
    public void Each_kind_of_thing_says_how_much_there_is(Enum kind, float value, string picture, float scale, string amount)
    {
        using var test = new WindowWorld();
        var item = Template.Find(nameof(UIItemInfo)).Create<UIItemInfo>();
        item.Init(new GameResource(kind, value));
        Assert.Equal(picture, item.ImageItem!.Picture!.Name);
        Assert.Equal((scale, amount), (item.ImageItem.Node.LocalScale.X, item.TxtItemAmount!.Text));
    }

    [Fact]
    public void A_bundle_tells_what_it_holds_until_the_item_shows_something_else()
    {
        using var test = new WindowWorld();
        var item = Template.Find(nameof(UIItemInfo_WithX)).Create<UIItemInfo>(test.Modals.Node);
        GameResource[] bundle = [new(BoosterType.Swap, 1), new(CurrencyType.Money, 50)];
        GameResource[]? told = null;
        // Takes the place of the game's own handler, so the tap ends here with the bundle it was
        // given.
        ActivityBlockContext.Events.ShowInfo = (_, held, _) => told = held;

        item.InitSpecial(bundle, World.Current.Assets.Picture("icons/gift"), 1);
        Assert.Equal("x1", item.TxtItemAmount!.Text);
        test.Run.Frames(2);
        test.Run.Tap(item.ButtonShowInfo!.Node);
        test.Run.Frames(2);
        Assert.Same(bundle, told);

        // The same item is used again for a single thing, so the button of the bundle has to go.
        item.Init(bundle[1]);
        Assert.False(item.ButtonShowInfo.Node.IsActive);
        Assert.Equal("x50", item.TxtItemAmount.Text);
    }
}
