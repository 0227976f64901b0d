/*
 * Checks purchases made with in-game currency, from the price and the items granted to the error
 * reported on refusal. The constructor subscribes to the purchase results, so a test can compare
 * both the answer of a command and the event it raised. The tables gain a few small products whose
 * prices are set against a starting balance of 300 soft currency. Services take a different path:
 * they are called on the module directly, and their events have to be delivered by hand.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class PurchaseTests
{
    private readonly TestPlayer _player = new TestPlayer(TestPlayer.TablesWith(AddProducts)).WithBalance(CurrencySoft, 300);
    private readonly List<PurchaseResult> _results = [];

    public PurchaseTests() => _player.Module<PurchaseModule>().ProductPurchaseResult.Subscribe(_results.Add);

    [Fact]
    public void Price_and_items_are_multiplied_by_the_count()
    {
        Assert.True(_player.Run<bool>(Buy("gears", 3)));

        // Three purchases of 2 gears at 100 each give 6 gears and use up exactly the 300 held.
        Assert.Equal((0, 6), (_player.Count(CurrencySoft), _player.Count(CurrencyGears)));
        Assert.Equal([new PurchaseResult("gears", 3, true, null, "")], _results);
    }

    /// <summary>
    /// Four gears cost 400 against 300. The two price lines of 200 are affordable one by one but
    /// not together. The gift is free, but twice int.MaxValue does not fit a count, and the bonus
    /// is affordable at 100 but cannot be added as an item.
    /// </summary>
    [Theory]
    [InlineData("gears", 4, PurchaseErrors.NotEnoughCurrency)]
    [InlineData("gears", 42_949_673, PurchaseErrors.NotEnoughCurrency)] // The price would wrap around to 4.
    [InlineData("two lines", 1, PurchaseErrors.NotEnoughCurrency)]
    [InlineData("hardpack_1", 1, PurchaseErrors.NotEnoughCurrency)]
    [InlineData("gift", int.MaxValue, PurchaseErrors.CantAddItems)]
    [InlineData("free weapon", PurchaseModule.MaxInstancesAtOnce + 1, PurchaseErrors.CantAddItems)]
    [InlineData("bonus", 1, PurchaseErrors.CantAddItems)]
    public void A_refused_purchase_changes_nothing_and_says_why(string productId, int count, string errorId)
    {
        Assert.Equal(false, _player.Refused(Buy(productId, count)));

        Assert.Equal([new PurchaseResult(productId, count, false, null, errorId)], _results);
    }

    [Theory]
    [InlineData("product_chest_tin", "chest_tin")]
    [InlineData("buy_shard_weapon_lash", "shard_weapon_lash")]
    [InlineData("ticket_battle_rating", "ticket_battle_rating")]
    public void A_purchase_that_would_overflow_the_items_count_is_refused(string productId, string itemId)
    {
        // The stock is filled until exactly one more purchase fits: the first lands on
        // int.MaxValue and the second would pass it. Single also requires that the product holds
        // one kind of item.
        int inProduct = _player.Module<PurchaseModule>().GetItems(productId).Single().Count;
        _player.WithBalance(CurrencyHard, 1000).WithBalance(CurrencyKeys, 1000).Give(itemId, int.MaxValue - inProduct);

        Assert.True(_player.Buy(productId));
        Assert.Equal(false, _player.Refused(Buy(productId, 1)));
        Assert.Equal((int.MaxValue, PurchaseErrors.CantAddItems), (_player.Count(itemId), _results[^1].ErrorId));
    }

    /// <summary>
    /// A count of zero changes nothing, yet the command still answers true.
    /// </summary>
    [Fact]
    public void None_of_a_workshop_slot_is_not_a_free_slot() => Assert.Equal(true, _player.Refused(Buy("workshop_slot_3", 0)));

    [Fact]
    public void An_unknown_product_and_a_negative_count_are_errors()
    {
        Assert.Contains("unicorn", _player.Fails<KeyNotFoundException>(Buy("unicorn", 1)));
        Assert.Contains("Negative amount", _player.Fails<ArgumentException>(Buy("gears", -1)));
    }

    /// <summary>
    /// Payment follows the service: 300 is taken when it returns true and kept when it returns
    /// false. At 301 the price is out of reach, so the service is not even called.
    /// </summary>
    [Theory]
    [InlineData(300, true, true, 0, PurchaseErrors.ServiceError)]
    [InlineData(300, false, true, 300, PurchaseErrors.ServiceError)]
    [InlineData(301, true, false, 300, PurchaseErrors.NotEnoughCurrency)]
    public void A_service_runs_if_affordable_and_is_paid_if_it_worked(int price, bool works, bool runs, int left, string errorId)
    {
        var purchases = _player.Module<PurchaseModule>();
        var results = new List<(bool, string)>();
        purchases.ServicePurchaseResult.Subscribe(result => results.Add((result.Success, result.ErrorId)));
        bool ran = false;

        // The assignment records that the service was called, while the whole expression returns
        // whether it worked.
        purchases.PurchaseService("wash", [new(CurrencySoft, price)], () => (ran = true) && works);
        _player.DeliverEvents();

        Assert.Equal((runs, left), (ran, _player.Count(CurrencySoft)));
        Assert.Equal([(runs && works, errorId)], results);
    }

    private static PurchaseModule_PurchaseProduct Buy(string productId, int count) =>
        new() { productId = productId, purchaseCount = count };

    private static void AddProducts(Definitions tables)
    {
        tables.ItemDefs.Add(new ItemDef { Id = "bonus", ItemType = ItemType.Bonus });
        // "gift" and "free weapon" have no price row, so only their items can cause a refusal.
        tables.ProductDefs.AddRange(
            new ProductDef { ProductId = "gears", ItemId = CurrencyGears, Count = 2 },
            new ProductDef { ProductId = "gift", ItemId = CurrencyGears, Count = 2 },
            new ProductDef { ProductId = "free weapon", ItemId = "weapon_vector", Count = 1 },
            new ProductDef { ProductId = "bonus", ItemId = "bonus", Count = 1 });
        tables.ProductPriceDefs.AddRange(
            new ProductPriceDef { ProductId = "gears", CurrencyId = CurrencySoft, Count = 100 },
            new ProductPriceDef { ProductId = "bonus", CurrencyId = CurrencySoft, Count = 100 },
            new ProductPriceDef { ProductId = "two lines", CurrencyId = CurrencySoft, Count = 200 },
            new ProductPriceDef { ProductId = "two lines", CurrencyId = CurrencySoft, Count = 200 });
    }
}
