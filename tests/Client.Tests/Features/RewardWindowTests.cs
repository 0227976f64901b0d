/*
 * Checks that gifts and level rewards are shown in a window, one at a time, and that none is lost
 * or repeated. Tests grant something, run the game for a second and compare Shown and Words with
 * what was granted. Closing a window is what brings up the next one and marks a level as
 * announced.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Features;

public sealed class RewardWindowTests : WholeGameTest
{
    /// <summary>
    /// Needs an open rewards window and throws without one; Shown is simply empty then.
    /// </summary>
    private IEnumerable<string> Words => Game.World.Find<RewardsWindow>()!.SceneObject.AllBelow<Text>().Select(text => text.Value);

    /// <summary>
    /// The menu can hold item hosts of its own, so only those inside a rewards window count. A host
    /// without data gives an empty id, which makes a comparison fail visibly.
    /// </summary>
    private string[] Shown =>
    [
        .. from host in Game.World.FindAll<InventoryItemHost>()
           where host.SceneObject.GetAbove<RewardsWindow>() != null
           select host.CurrentData?.Descriptor.ItemDef.Id ?? "",
    ];

    [Fact]
    public void A_gift_is_shown_until_it_is_accepted()
    {
        SharedLogicCommand.PromoModule.UsePromo("", "add_item", $"{ItemsConstants.CurrencySoft},500");
        Game.RunFor(1);
        Assert.Equal([ItemsConstants.CurrencySoft], Shown);

        Player.Press(Key.Enter);
        Game.RunFor(1);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_gift_that_arrives_while_a_vehicle_is_chosen_waits_for_the_menu()
    {
        RunningBattle.Enter(Game);
        SharedLogicCommand.PromoModule.UsePromo("", "add_item", $"{ItemsConstants.CurrencySoft},500");
        Game.RunFor(1);
        // No window may open outside the menu; the gift has to be kept until the menu is loaded.
        Assert.False(Game.Get<UIWindowsService>().AnyWindow);

        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu).RunFor(1);
        Assert.Equal([ItemsConstants.CurrencySoft], Shown);
    }

    [Fact]
    public void Two_levels_at_once_show_their_rewards_one_after_the_other()
    {
        // The sum of the first two requirements takes the player from level 1 to 3 in one gift.
        PlayerScript.Give(ItemsConstants.Experience, Game.Get<List<PlayerLevelDef>>().Take(2).Sum(level => level.RequiredXP));
        Game.RunFor(1);
        // Rewards are filed under the level that was completed: those of level 1 come with the
        // headline for level 2.
        Assert.Equal(RewardsOf(level: 1), Shown);
        Assert.Contains(TextOf("Menu/RewardWindow/Newlevel", 2), Words);

        Player.Press(Key.Enter);
        Game.RunFor(1);
        Assert.Equal(RewardsOf(level: 2), Shown);
        Assert.Contains(TextOf("Menu/RewardWindow/Newlevel", 3), Words);
        Assert.Contains(TextOf("Menu/RewardWindow/NowOpen", TextOf("Menu/UI/MapModes/Rating/Name")), Words);

        Player.Click(Game.Get<ILocalization>().Get(LocalizationKeys.Ok));
        Game.RunFor(1);
        Assert.Empty(Shown);
        Assert.Equal(SceneType.Menu, Game.Scenes.CurrentSceneType);
    }

    [Fact]
    public void A_level_whose_window_was_not_closed_is_announced_at_the_next_start_and_no_other_is()
    {
        Game.ReachLevel(2).StartSeason();
        // Exactly enough for level 3. Its window is left open on purpose, so the next start has to
        // announce the level again.
        PlayerScript.Give(ItemsConstants.Experience, Game.Get<AccountExperienceModule>().NextLevelExperience);
        Game.RunFor(1);
        Assert.Contains(TextOf("Menu/RewardWindow/Newlevel", 3), Words);

        Game.Start().RunTo(SceneType.Menu);
        Game.RunFor(1);
        Player.Press(Key.Escape); // An offer comes first.
        Game.RunFor(1);
        Assert.Contains(TextOf("Menu/RewardWindow/Newlevel", 3), Words);

        // This time the window is closed before the restart, so neither level 3 nor an earlier one
        // may be announced.
        Game.CloseAllWindows().Start().RunTo(SceneType.Menu);
        Game.RunFor(1);
        Assert.Null(Game.World.Find<RewardsWindow>());
    }

    private IEnumerable<string> RewardsOf(int level) =>
        Game.Get<AccountExperienceModule>().GetLevelRewards(level).Select(item => item.ItemId);
}
