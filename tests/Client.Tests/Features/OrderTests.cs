/*
 * Checks that an order is granted once when paid and not at all when unpaid, even if the game is
 * killed or the store fails midway. Tests buy through PurchaseService, answer the demo store's
 * sheet, and compare the items owned with two records: the journal in the preferences and the
 * store's file of orders. A finished order must be gone from both. Restart, or unloading and
 * loading the service, makes the game take up what was left open.
 */
using System.Text.Json.Nodes;
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Inapps;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Tests.Features;

public sealed class OrderTests : StoreTest
{
    /// <summary>
    /// Listed in the order in which a purchase passes these points. The test compares members with
    /// &gt;= and &lt;=, so a new one must go at its proper place.
    /// </summary>
    public enum Crash { Never, WhileCommandsAreBlocked, BeforeGrant, AfterGrant, AfterSave, BeforeConfirmation }

    /// <summary>
    /// Six crash points, each with and without an offer, make twelve cases.
    /// </summary>
    public static MatrixTheoryData<Crash, bool> Crashes => new(Enum.GetValues<Crash>(), [false, true]);

    private PurchaseService Purchases => Game.Get<PurchaseService>();

    /// <summary>
    /// A new journal at each read shows what is really in the preferences, not what a service holds
    /// in memory.
    /// </summary>
    private InappPurchaseJournal Journal => new(Game.World.Preferences, Game.Time);

    private string OrdersPath => System.IO.Path.Combine(Game.DataFolder, DemoStore.FileName);

    private string StoredOrders => File.ReadAllText(OrdersPath);

    [Theory, MemberData(nameof(Crashes))]
    public void A_paid_order_is_granted_once_wherever_the_game_is_killed(Crash crash, bool isOffer)
    {
        if (isOffer)
            EarnOffers();
        long keys = Owned(ItemsConstants.CurrencyKeys);
        string journalAtGrant = "";
        // Copies the journal at the moment of success, so that the AfterSave case can put this
        // earlier state back below.
        Purchases.OnIAPSuccess += _ => journalAtGrant = Game.World.Preferences.GetText(InappPurchaseJournal.PrefsKey);
        // Without a handler the payment goes through but nothing is granted until the restarted
        // game handles the order.
        if (crash == Crash.BeforeGrant)
            Game.Get<InappService>().SetOrderHandler(null);
        // With syncing off the goods are granted in memory only, so the restart loses them and the
        // grant must be repeated.
        Game.Get<CommandProcessor>().SyncAllowed = crash != Crash.AfterGrant;
        Store.Fault = crash >= Crash.AfterSave ? DemoStore.Faults.ConfirmationFails : DemoStore.Faults.None;

        if (isOffer)
            Purchases.PurchaseOfferProduct(
                "first_steps", "first_steps", "offer_first_steps", "offer_first_steps", CartType.OfferShop, null);
        else
            Purchases.PurchaseInappProduct("chestkeyspack_1", CartType.KeyShop, null);
        Settle();
        // Set only after the store sheet is open, so the order can start and it is the grant that
        // meets the block.
        Game.Get<CommandProcessor>().BlockedUntilGameRestart = crash == Crash.WhileCommandsAreBlocked;
        Click("Menu/Store/Demo/Get");
        if (crash == Crash.AfterSave)
            Game.World.Preferences.Set(InappPurchaseJournal.PrefsKey, journalAtGrant);
        // Only the last two crash points make confirmation fail, and that failure is logged once.
        Assert.Equal(crash >= Crash.AfterSave ? 1 : 0, Game.Log.TakeErrors().Length);
        Restart();

        // The window appears after the restart only if the grant happens in this run: for the
        // three points from WhileCommandsAreBlocked to AfterGrant. In the other cases the goods
        // were already kept, and a window would mean a second grant.
        Assert.Equal(crash is > Crash.Never and <= Crash.AfterGrant, IsOpen<RewardsWindow>());
        // One more start shows that nothing is granted again.
        Restart();
        Assert.Equal(keys + (isOffer ? 40 : AmountIn("chestkeyspack_1")), Owned(ItemsConstants.CurrencyKeys));
        Assert.Equal(isOffer ? 1 : 0, Game.Get<OfferModule>().GetOfferPurchaseCount("first_steps"));
        Assert.Equal("[]", StoredOrders);
        Assert.Empty(Journal.Orders);
        Assert.Null(Journal.GetIntent(isOffer ? "offer_first_steps" : "chestkeyspack_1"));
    }

    [Fact]
    public void Two_grants_that_were_lost_are_repeated_in_whatever_order_the_store_delivers_them()
    {
        long keys = Owned(ItemsConstants.CurrencyKeys);
        Game.Get<CommandProcessor>().SyncAllowed = false;
        for (int purchase = 0; purchase < 2; purchase++)
        {
            Purchases.PurchaseInappProduct("chestkeyspack_1", CartType.KeyShop, null);
            Settle();
            Click("Menu/Store/Demo/Get");
        }

        Game.Close();
        // A JSON node can have only one parent, so each order is cloned before it goes into the
        // new array.
        var orders = JsonNode.Parse(StoredOrders)!.AsArray().Select(order => order!.DeepClone());
        // The file is rewritten while the game is closed, so the next start reads the orders in
        // reverse.
        File.WriteAllText(OrdersPath, new JsonArray([.. orders.Reverse()]).ToJsonString());
        Restart();

        Assert.Equal(keys + 2 * AmountIn("chestkeyspack_1"), Owned(ItemsConstants.CurrencyKeys));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offer_that_is_withdrawn_after_the_payment_is_granted_if_its_goods_still_exist(bool goodsExist)
    {
        EarnOffers();
        long keys = Owned(ItemsConstants.CurrencyKeys);
        // Keeps the order paid but not granted while the offer is withdrawn below.
        Game.Get<InappService>().SetOrderHandler(null);
        Purchases.PurchaseOfferProduct("first_steps", "first_steps", "offer_first_steps", "offer_first_steps", CartType.OfferShop, null);
        Settle();
        Click("Menu/Store/Demo/Get");

        Game.Get<Dictionary<string, OfferDef>>().Remove("first_steps");
        if (!goodsExist)
            Game.Get<List<ProductDef>>().RemoveAll(row => row.ProductId == "offer_first_steps");
        // Reloading the service makes it meet the waiting order again within the same run, now
        // with the changed tables.
        Purchases.Unload();
        Purchases.Load();
        Settle();

        Assert.Equal(keys + (goodsExist ? 40 : 0), Owned(ItemsConstants.CurrencyKeys));
        // Goods that no longer exist can't be granted; that must leave one logged error instead of
        // passing in silence.
        Assert.Equal(goodsExist ? 0 : 1, Game.Log.TakeErrors().Length);
    }

    /// <summary>
    /// Only the declined payment carries a reason, and the test expects a dialog exactly when there
    /// is one.
    /// </summary>
    [Theory]
    [InlineData(DemoStore.Faults.None, "Menu/Dialog/Cancel", InappErrorCode.UserCancelled, null)]
    [InlineData(DemoStore.Faults.Deferred, "Menu/Store/Demo/Get", InappErrorCode.Deferred, null)]
    [InlineData(DemoStore.Faults.Declined, "Menu/Store/Demo/Get", InappErrorCode.CriticalFailure, "payment_declined")]
    public void An_unpaid_order_grants_nothing_and_only_a_declined_one_shows_a_dialog(
        DemoStore.Faults fault, string answer, InappErrorCode error, string? reason)
    {
        var failures = Listen<PaymentFailedSignal>();
        long hard = Owned(ItemsConstants.CurrencyHard);
        Store.Fault = fault;
        Purchases.PurchaseInappProduct("hardpack_1", CartType.InappShop, null);
        Settle();

        Click(answer);

        Assert.Equal([new PaymentFailedSignal("hardpack_1", null, CartType.InappShop, error, reason)], failures);
        Assert.Equal(reason == null ? 0 : 1, Game.World.FindAll<NotificationDialogWindow>().Count());
        Assert.Equal(hard, Owned(ItemsConstants.CurrencyHard));
        Assert.False(Game.Get<InappService>().PurchaseInProgress);
    }

    [Fact]
    public void Double_clicks_in_the_store_make_one_order()
    {
        long hard = Owned(ItemsConstants.CurrencyHard);
        Click(Game.World.FindAll<IconButton>().Single(button => button.Name == "InappButton"));
        var price =
            Game.World.FindAll<InappSlotWidget>().Single(slot => slot.CurrentProductId == "hardpack_4").SceneObject.GetBelow<Button>()!;

        Player.Click(price);
        // Repeats the click before the game settles; Enter does the same for the store sheet
        // below. One pack must arrive, and the shop window must stay open.
        Player.Press(Key.MouseLeft);
        Settle();
        Player.Click("Menu/Store/Demo/Get");
        Player.Press(Key.Enter);
        Settle();

        Assert.Equal(hard + AmountIn("hardpack_4"), Owned(ItemsConstants.CurrencyHard));
        Assert.False(IsOpen<DemoStoreSheet>());
        Assert.True(IsOpen<InappWindow>());
    }

    [Fact]
    public void While_the_store_is_unreachable_buying_explains_it_and_later_works_again()
    {
        Store.Fault = DemoStore.Faults.Unreachable;
        Purchases.PurchaseInappProduct("hardpack_1", CartType.InappShop, null);
        Settle();
        Assert.True(IsOpen<NotificationDialogWindow>());
        Assert.False(IsOpen<DemoStoreSheet>());

        Store.Fault = DemoStore.Faults.None;
        // No new purchase is made here: the service has to reconnect by itself within five
        // seconds.
        Game.RunFor(5);

        Assert.True(Game.Get<InappService>().IsReady);
    }

    [Fact]
    public void A_pass_without_a_season_is_refused_before_it_is_paid()
    {
        Purchases.PurchaseInappProduct(ItemsConstants.BattlePassId, CartType.BattlePass, null);
        Settle();

        Assert.False(IsOpen<DemoStoreSheet>());
        Assert.True(IsOpen<NotificationDialogWindow>());
    }

    [Fact]
    public void The_keys_store_lists_packs_but_no_offers()
    {
        // Turns the product table round, so that the list can't be right merely by the order of
        // its rows.
        Game.Get<List<ProductDef>>().Reverse();
        Game.Get<UIWindowsService>().OpenKeysStoreWindow();
        Settle();

        Assert.All(Game.World.FindAll<KeysProductWidget>(), card => Assert.StartsWith("chestkeyspack_", card.CurrentProductId));
    }

    [Fact]
    public void The_journal_forgets_old_intents_and_survives_damage()
    {
        Journal.SaveIntent(new InappPurchaseIntent("hardpack_1", null, null, null, CartType.InappShop, [1]));
        // After 13 days the intent is still there and after 15 it is gone, so the limit lies
        // between them.
        Game.Time.Skip(TimeSpan.FromDays(13));
        Assert.NotNull(Journal.GetIntent("hardpack_1"));
        Game.Time.Skip(TimeSpan.FromDays(2));
        Assert.Null(Journal.GetIntent("hardpack_1"));

        // Valid JSON whose list is null: reading it must give an empty journal and one logged
        // error, not an exception.
        Game.World.Preferences.Set(InappPurchaseJournal.PrefsKey, """{ "Intents": null }""");

        Assert.Empty(Journal.Orders);
        Assert.Single(Game.Log.TakeErrors());
    }
}
