/*
 * Guards the configuration files against mistakes that would otherwise show up only in play. The
 * first tests load the shipped files through an EmptyWorld on the content folder, then follow
 * their references to texts, pictures and puppets and compare their lists with the enumerations.
 * The others lay small files into an empty world, to see how a broken file is reported and what an
 * incomplete one falls back to. In all of them a file is read through the static Instance of its
 * class, so the world has to be there, with its files, before that is touched.
 */
namespace Tavolix.PlayerState;

public class ConfigFileTests
{
    /// <summary>Reading them finds members, enumerations and pictures that do not exist; the rest is looked up here.</summary>
    [Fact]
    public void Every_file_of_the_game_loads_and_names_only_what_exists()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        string Puppet(string name) => $"puppets/{name}.json";
        // A file belongs to the class of the same name. The two left out here have no such class
        // to be loaded through.
        var files = Directory.GetFiles(Path.Combine(ContentFolder.Find(), "config")).Select(Path.GetFileNameWithoutExtension)
            .Except(["remote-config", "codec"]);
        var types = typeof(DefaultGlobalConfig).Assembly.GetTypes();

        // Reading Instance is what loads the file. Single throws if no type, or more than one,
        // bears the file's name. The property is taken from the base type because reflection does
        // not return inherited static members by default. What goes wrong while loading arrives
        // wrapped in a TargetInvocationException.
        foreach (string? file in files)
            Assert.NotNull(types.Single(type => type.Name == file).BaseType!.GetProperty("Instance")!.GetValue(null));

        var items = ItemGlobalConfig.Instance;
        var shop = ShopGlobalConfig.Instance;
        var texts = LanguageGlobalConfig.Instance;
        // These files refer to a text by its English wording, those gathered in numbered by its
        // id, so the two need different lookups.
        string[] named =
        [
            .. items.BoosterDatas.SelectMany(item => new[] { item.BoosterName, item.Description }),
            .. items.BlockDatas.SelectMany(item => new[] { item.blockName, item.description }),
            .. items.ExtraBoosterDatas.SelectMany(item => new[] { item.boosterName, item.description }),
            .. QuestGlobalConfig.Instance.questDataConfigs.SelectMany(quest => new[] { quest.questDes, quest.questName }),
            .. shop.shopPackages.Select(package => package.packageNameToUI),
        ];
        int[] numbered =
        [
            .. MoonCakeGlobalConfig.Instance.MoonCakeDailyQuest.QuestConfigArray.Select(quest => quest.DescriptionId),
            .. DailyNotificationGlobalConfig.Instance.dailyNotificationRewards.SelectMany(day => day.dailyNotificationDetails)
                .Select(detail => detail.indexNotification),
        ];
        string[] puppets =
        [
            .. items.BoosterDatas.Select(booster => booster.skeletonDataAsset),
            .. items.BlockDatas.Select(block => block.skeletonDataAsset),
        ];
        // A wording that is not in the table comes back with the text id 0, an unknown id with an
        // empty value. Neither lookup throws, so both results have to be checked.
        Assert.DoesNotContain(named, text => texts.GetTextData("English", text).textId == 0);
        Assert.DoesNotContain(numbered, id => texts.GetTextData("English", id).textValue == "");
        Assert.DoesNotContain(puppets, name => !world.World.Assets.Exists(Puppet(name)));
        Assert.All(DefaultGlobalConfig.Instance.FeatureUnlocks, feature => Assert.NotNull(feature.iconReward));
        // A problem that was merely logged while the files were read fails the test too.
        Assert.Empty(world.Logged);
    }

    /// <summary>What the game looks up without asking whether it is there.</summary>
    [Fact]
    public void The_games_lists_are_complete()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        var items = ItemGlobalConfig.Instance;
        var profile = ProfileGlobalConfig.Instance;
        // Leaves out the value 0, for which the lists need no entry. Enum.GetValues returns the
        // rest sorted by value, so a list has to be put in order before it is compared; an entry
        // that is there twice then fails as well as one that is absent.
        static IEnumerable<T> Real<T>() where T : struct, Enum => Enum.GetValues<T>().Where(value => Convert.ToInt32(value) != 0);

        Assert.Equal(Real<PackageName>(), ShopGlobalConfig.Instance.shopPackages.Select(package => package.packageName).Order());
        Assert.Equal(Real<FeatureName>(), DefaultGlobalConfig.Instance.FeatureUnlocks.Select(feature => feature.featureName).Order());
        Assert.All(Real<CurrencyType>(), type => Assert.NotNull(items.GetItemSprite(type)));
        Assert.All(Real<BoosterType>(), type => Assert.NotNull(items.GetItemSprite(type)));
        Assert.All(Real<SpecialResourceType>(), type => Assert.NotNull(items.GetItemSprite(type)));
        Assert.Equal(Real<SpecialUnitContainer>(), items.BlockDatas.Select(block => block.blockType).Order());
        // An id has to equal its position, counted from 0, so that looking up by index and by id
        // finds the same item.
        Assert.All([profile.UserAvatarDatas, profile.UserFrameDatas, profile.UserBadgeDatas], list =>
            Assert.Equal(Enumerable.Range(0, list.Count), list.Select(item => item.Id)));
        Assert.True(profile.UserAvatarDatas.Count >= 12 && profile.UserFrameDatas.Count >= 12);

        var offers = OfferGlobalConfig.Instance.Offers;
        Assert.NotEmpty(offers);
        Assert.All(offers, offer => Assert.NotEmpty(offer.OfferNext));
        Assert.All(offers.SelectMany(offer => offer.OfferNext), next => Assert.NotNull(next.OfferScriptableObject));

        // A level introduces one thing, or one window covers another.
        var introductions = items.BoosterDatas.Select(booster => booster.UnlockLevel)
            .Concat(items.BlockDatas.Select(block => block.unlockLevel)).ToList();
        // Two introductions on one level make the distinct count smaller than the full one.
        Assert.Equal(introductions.Count, introductions.Distinct().Count());
    }

    /// <summary>
    /// The mistakes are an unknown member, an unknown name in an enumeration and a text where a
    /// number belongs.
    /// </summary>
    [Theory]
    [InlineData("""{ "WinGameReword": 3 }""", "WinGameReword")]
    [InlineData("""{ "FeatureUnlocks": [{ "featureName": "Shopp" }] }""", "featureName")]
    [InlineData("""{ "DefaultLife": "five" }""", "DefaultLife")]
    public void A_mistake_names_file_and_member(string json, string member)
    {
        using var world = new EmptyWorld().With("config/DefaultGlobalConfig.json", json);

        var fault = Assert.Throws<UnusableFileException>(() => DefaultGlobalConfig.Instance);
        // The world keeps the very exception that was thrown, so the fault can still be found
        // there after a caller has caught it.
        Assert.Same(fault, world.World.Assets.Fault);

        Assert.Contains("config/DefaultGlobalConfig.json", fault.Message, StringComparison.Ordinal);
        Assert.Contains(member, fault.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void What_a_file_leaves_out_keeps_its_default()
    {
        using var world = new EmptyWorld()
            .With("config/QuestGlobalConfig.json", """{ "questDataConfigs": [{ "questID": 4, "reward": { "Wand": 2 } }] }""");

        var quest = Assert.Single(QuestGlobalConfig.Instance.questDataConfigs);

        // The file gives no questRequire, so that is 0. The reward is written by the name of its
        // item: Wand with 2 becomes the type Booster, the specific type Wand and the amount 2.
        Assert.Equal((4, 0, ResourceType.Booster, (int)BoosterType.Wand, 2),
            (quest.questID, quest.questRequire, quest.reward.Type, quest.reward.SpecificType, quest.reward.IntValue));
        // This world has no file for DefaultGlobalConfig at all, and the default written in the
        // class still holds.
        Assert.Equal(5, DefaultGlobalConfig.Instance.DefaultLife);
    }
}
