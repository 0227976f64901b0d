/*
 * Drives the winter event through the game's own menu: a test gives points or a pack, clicks
 * through the windows, then reads the outcome from HolidayService, the item counts or the words on
 * screen. The constructor moves the clock into the event, raises the player to level 4 and reloads
 * the menu, so a test begins there with windows closed.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;

namespace Brakmoor.Client.Tests.Features;

public sealed class HolidayTests : StoreTest
{
    private static readonly DateTimeOffset Midwinter = new(2027, 12, 20, 12, 0, 0, TimeSpan.Zero);

    public HolidayTests()
    {
        // Skip takes a span, not a date, so the distance from the game's present time is what
        // lands the clock on midwinter.
        Game.Time.Skip(Midwinter - Game.Time.GetUtcNow());
        Game.ReachLevel(4).StartSeason();
        Reload();
        Game.CloseAllWindows();
    }

    private HolidayService Holiday => Game.Get<HolidayService>();

    [Fact]
    public void All_eight_steps_can_be_taken()
    {
        Click(The<HolidayButtonWidget>());
        PlayerScript.Give(Holiday.HolidayCurrencyId, Holiday.MaxPoints);
        Game.CloseAllWindows();
        Click("Menu/UI/Holiday/UsePoints");
        Game.RunFor(10);

        foreach (var step in The<HolidayProgressBar>().Steps)
        {
            Click(step.SceneObject.GetBelow<Button>()!);
            Game.CloseAllWindows();
        }

        Assert.True(Holiday.EventCompleted);
        Assert.Equal(8, Enumerable.Range(0, Holiday.StepsCount).Count(Holiday.StepCompleted));
        Assert.Contains(Game.Get<ILocalization>().Get("Menu/UI/Holiday/Completed"), Words);
    }

    [Fact]
    public void Goods_and_the_lanterns_that_they_bring_are_shown_together()
    {
        const string Pack = "chestkeyspack_3";
        Game.Get<PurchaseService>().PurchaseInappProduct(Pack, CartType.None, transactionData: null);
        Settle();
        Click("Menu/Store/Demo/Get");
        Settle();
        // The order matters, because the texts are compared as a sequence: goods first, lanterns
        // second. A further number in the window would fail the test.
        string[] amounts = [$"{AmountIn(Pack)}", $"{Holiday.GetInappPoints(Pack)}"];
        Assert.Equal(amounts, The<RewardsWindow>().SceneObject.AllBelow<Text>().Select(text => text.Value).Where(IsNumber));

        static bool IsNumber(string words) => int.TryParse(words, out _);
    }

    /// <summary>
    /// Zero spare points pay for step 1 exactly; one leaves a remainder, which must not change what
    /// is paid.
    /// </summary>
    [Theory, InlineData(0), InlineData(1)]
    public void After_the_holiday_owed_steps_are_paid_once_and_its_button_goes(int sparePoints)
    {
        var reward = Holiday.GetStepRewards(1).Single();
        long before = Owned(reward.ItemId);
        PlayerScript.Give(Holiday.HolidayCurrencyId, Holiday.GetStepCost(1) + sparePoints);
        Holiday.UsePoints();
        Game.CloseAllWindows().Time.Skip(TimeSpan.FromDays(25));

        // The first visit settles the owed step; the second shows that the same reward isn't paid
        // again.
        for (int visit = 0; visit < 2; visit++)
        {
            Reload();
            Game.CloseAllWindows();
            Assert.Equal(before + reward.Count, Owned(reward.ItemId));
        }

        Assert.DoesNotContain(TextOf("Holidays/Title/NewYear"), Words);
    }

    private void Reload()
    {
        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu);
    }
}
