/*
 * Checks the named conditions that decide on a player's state, each given as a name and one text
 * argument. The constructor brings the player into a known state, and IsMet asks the
 * ConditionModule about it. User groups are conditions built from other conditions, so AddGroups
 * adds some that refer to each other and one that refers to itself. Conditions with unknown names
 * or targets get an answer, while a wrong argument count and a circular group throw.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class ConditionTests
{
    /// <summary>Created at noon on 10 March 2026 and now three and a half days old; owns one light, common vehicle of tier 1.</summary>
    private readonly TestPlayer _player = new TestPlayer(TestPlayer.TablesWith(AddGroups)).WithBalance(CurrencySoft, 100);

    public ConditionTests()
    {
        // The session starts before the clock moves, so registration stays on 10 March while the
        // current time becomes midnight at the start of 14 March. The two triggers give the
        // ItemAdded conditions something to find.
        _player.Run(new AccountInfoModule_NewSessionStarted());
        _player.Run(new AccountInfoModule_IncrementLogin { applicationVersion = "1.0" });
        _player.Clock.Advance(TimeSpan.FromDays(3.5));
        _player.Run(new AccountInfoModule_UpdatePlatform { platformId = PlatformId.Android });
        _player.Run(new OfferModule_AddTrigger { trigger = new ItemAddedTrigger { ItemId = "gun", Source = "Shop", Count = 2 } });
        _player.Run(new OfferModule_AddTrigger { trigger = new ItemAddedNoCountTrigger { ItemId = "car", Source = "Shop" } });
    }

    /// <summary>
    /// The third value must be met and the fourth not. Limits are exclusive: league 1 lies in "0,2"
    /// but in neither "1,2" nor "0,1". Unreadable values raise no error: 31/02/2030 sets no
    /// effective limit, "perhaps" counts as not bought, and "letters" is a level that level 1
    /// exceeds. Names are case-sensitive, so "android" fails, yet the number 1 is accepted for
    /// Android. The three and a half days without a purchase count as 4, being more than 3 and less
    /// than 5.
    /// </summary>
    [Theory]
    [InlineData("RegistrationDateLessThan", "11/03/2026", "10/03/2026")]
    [InlineData("CurrentDateMoreThan", "13/03/2026", "14/03/2026")]
    [InlineData("CurrentDateMoreThan", "31/02/2030", "28/02/2030")]
    [InlineData("CurrentPlatformEquals", "Android", "android")]
    [InlineData("CurrentPlatformEquals", "1", "iOS")]
    [InlineData("BattlesLoseStreakMoreThan", "-1", "0")]
    [InlineData("BattlePassLevelEquals", "0", "1")]
    [InlineData("BattlePassLevelLessThan", "1", "0")]
    [InlineData("BattlePassIsBought", "perhaps", "TRUE")]
    [InlineData("ItemMoreThan", "currency_soft, 99", "currency_soft,100")]
    [InlineData("ItemLessThan", "currency_soft,101", "currency_soft,100")]
    [InlineData("HaveChassisOfTierMoreThan", "0", "1")]
    [InlineData("HaveChassisOfTierLessThan", "2", "1")]
    [InlineData("HaveChassisOfTypeOfTierMoreThan", "Light,0", "light,0")]
    [InlineData("HaveChassisOfTypeOfTierLessThan", "Light,2", "Heavy,2")]
    [InlineData("HaveChassisOfRarityMoreThan", "0", "1")]
    [InlineData("HaveChassisOfRarityLessThan", "2", "1")]
    [InlineData("HaveChassisOfTypeOfRarityMoreThan", "Light,0", "Light,1")]
    [InlineData("HaveChassisOfTypeOfRarityLessThan", "Light,2", "Light,1")]
    [InlineData("InLeague", "1", "2")]
    [InlineData("LeagueIsInRange", "0,2", "1,2")]
    [InlineData("LeagueIsInRange", "0,2", "0,1")]
    [InlineData("LeagueLessThan", "2", "1")]
    [InlineData("LeagueMoreThan", "0", "1")]
    [InlineData("LevelMoreThan", "letters", "1")]
    [InlineData("LevelLessThan", "2", "1")]
    [InlineData("InUserGroup", "poor", "poor_veterans")]
    [InlineData("InUserGroup", "poor", "nobody_knows")]
    [InlineData("OfferShowCountLessThan", "first_steps,1", "first_steps,0")]
    [InlineData("IAPCountMoreThan", "-1", "0")]
    [InlineData("IAPCountLessThan", "1", "0")]
    [InlineData("NoIAPPurchaseDaysMoreThan", "3", "4")]
    [InlineData("NoIAPPurchaseDaysLessThan", "5", "4")]
    [InlineData("SpendRealPointsMoreThan", "-1", "0")]
    [InlineData("SpendRealPointsLessThan", "1", "0")]
    [InlineData("ItemAddedTrigger", "gun,2,Shop", "gun,1,Shop")]
    [InlineData("ItemAddedNoCountTrigger", "car,Shop", "gun,Shop")]
    public void Each_condition_is_met_and_not_met_on_either_side_of_its_limit(string name, string met, string notMet) =>
        Assert.Equal((true, false), (IsMet(name, met), IsMet(name, notMet)));

    /// <summary>
    /// An unknown name is not met. An unknown pack counts as not purchased, so PackNotPurchased is
    /// met and PackPurchased is not.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("MoonIsFull", false)]
    [InlineData("PackNotPurchased", true)]
    [InlineData("PackPurchased", false)]
    public void Unknown_conditions_and_arguments_are_no_error(string name, bool met) => Assert.Equal(met, IsMet(name, "unknown"));

    [Fact]
    public void A_wrong_count_of_arguments_is_an_error() => Assert.Equal(
        "arguments count 1 not equals condition parameters count 2",
        Assert.Throws<ArgumentException>(() => IsMet("ItemMoreThan", CurrencySoft)).Message);

    [Fact]
    public void A_user_group_that_depends_on_itself_is_named_in_the_error() =>
        Assert.Contains("snake", Assert.Throws<InvalidOperationException>(() => IsMet("InUserGroup", "snake")).Message);

    private bool IsMet(string name, string argument) => _player.Module<ConditionModule>().IsConditionMet(name, argument);

    /// <summary>
    /// A player is in a group when all its rows are met: 100 soft currency is below 500 and makes
    /// the player "poor", but "poor_veterans" also asks for a level above 20. Its rows are neither
    /// adjacent nor placed after the group they refer to, so the order of rows must not matter.
    /// </summary>
    private static void AddGroups(Definitions tables) => tables.UserGroupDefs.AddRange(
        new UserGroupDef { GroupId = "poor_veterans", Condition = "InUserGroup", Argument = "poor" },
        new UserGroupDef { GroupId = "poor", Condition = "ItemLessThan", Argument = "currency_soft,500" },
        new UserGroupDef { GroupId = "poor_veterans", Condition = "LevelMoreThan", Argument = "20" },
        new UserGroupDef { GroupId = "snake", Condition = "InUserGroup", Argument = "snake" });
}
