/*
 * Checks the ways a product is granted without in-game currency: real payments, advertisements and
 * promo codes. They share one set of small tables in which currencies start at zero, so the gears
 * a player holds are exactly what was granted. The ways differ in what they count: a payment
 * raises the purchase count and the points spent, while a promo code leaves the purchase count
 * alone.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class StoreTests
{
    private const string Gears = "currency_gears";

    private static readonly Definitions Tables = TestPlayer.TablesWith(tables =>
    {
        tables.CurrencyDefs = tables.CurrencyDefs.ConvertAll(row => row with { DefaultCount = 0 });
        tables.OfferDefs = [new() { Id = "offer", ProductId = "with pass" }];
        tables.ProductDefs =
        [
            new() { ProductId = "bundle", ItemId = Gears, Count = 3, RealPoints = 1.5f },
            new() { ProductId = "bundle", ItemId = Gears, Count = 4, RealPoints = 2.5f },
            new() { ProductId = "with pass", ItemId = Gears, Count = 5, RealPoints = 1 },
            new() { ProductId = "with pass", ItemId = "battle_pass", Count = 1 },
            new() { ProductId = "free", ItemId = Gears, Count = 2 },
        ];
    });

    private readonly TestPlayer _player = new(Tables);

    /// <summary>
    /// The two rows of "bundle" add up to 3 + 4 gears and 1.5 + 2.5 points. An unknown product
    /// still counts as a payment of nothing. "with pass" is refused as a whole, so even its 5 gears
    /// are not granted.
    /// </summary>
    [Theory]
    [InlineData("bundle", true, 7, 4)]
    [InlineData("unknown", true, 0, 0)]
    [InlineData("with pass", false, 0, 0)]
    public void A_payment_grants_all_of_a_product_or_nothing(string product, bool counted, int gears, float spent)
    {
        Assert.Equal(counted, _player.PayFor(product));

        var payments = _player.Module<InappsPurchaseModule>();
        Assert.Equal((gears, spent), (_player.Count(Gears), payments.RealPointsSpent));
        Assert.Equal(counted ? (1, _player.Clock.Now.Ticks) : (0, 0), (payments.IAPCount, payments.LastPurchaseTicks));
    }

    [Fact]
    public void An_advertisement_grants_a_product_once_and_none_that_costs_money()
    {
        // The count of 3 is ignored: one advertisement grants the product's 2 gears once.
        Assert.True(_player.Run<bool>(new AdsPurchaseModule_PurchaseProduct { productId = "free", purchaseCount = 3 }));

        Assert.Equal(2, _player.Count(Gears));
        // "bundle" carries real points, which is what marks it as costing money.
        Assert.Equal(false, _player.Refused(new AdsPurchaseModule_PurchaseProduct { productId = "bundle", purchaseCount = 1 }));
        Assert.Contains("unknown", _player.Fails(new AdsPurchaseModule_PurchaseProduct { productId = "unknown" }));
    }

    /// <summary>
    /// Spaces around the id and the count are trimmed, and a missing or unreadable count means 1.
    /// Function names are case-sensitive. A pack is named by its offer, which leads to the product
    /// "with pass" and its 5 gears.
    /// </summary>
    [Theory]
    [InlineData("add_item", " currency_gears , 25", 25)]
    [InlineData("add_item", "currency_gears", 1)]
    [InlineData("add_item", "currency_gears,many", 1)]
    [InlineData("Add_Item", "currency_gears", 0)]
    [InlineData("add_pack", "offer", 5)]
    [InlineData("add_pack", "unknown", 0)]
    public void A_promo_code_grants_and_shows_what_its_function_names(string function, string parameter, int gears)
    {
        List<ItemAddResult> added = [];
        _player.Module<ItemRoutingModule>().ItemAdded.Subscribe((results, _) => added.AddRange(results));

        _player.Run(new PromoModule_UsePromo { promocode = "MOOR", function = function, parameter = parameter });

        Assert.Equal(gears, _player.Count(Gears));
        // An item that could not be added is reported too, but must not be shown to the player.
        Assert.All(added, result => Assert.Equal(result.Success, result.Show));
        Assert.Equal(0, _player.Module<InappsPurchaseModule>().IAPCount);
    }

    [Fact]
    public void The_backend_grants_only_what_its_validator_accepts()
    {
        _player.Engine.Container.RegisterInstance<IPromoValidator>(new OneGearOnly());
        _player.Run(new PromoModule_UsePromo { promocode = "MOOR", function = "add_item", parameter = Gears });

        var failure = Assert.ThrowsAny<Exception>(() =>
            _player.Run(new PromoModule_UsePromo { promocode = "MOOR", function = "add_item", parameter = $"{Gears},999" }));

        // The command fails with a wrapping exception, so the logic's own error is found one level
        // inside.
        var error = Assert.IsType<SharedLogicException>(failure.InnerException);
        Assert.Equal((SharedLogicExceptionType.PROMO_CODE_ERROR, "Can't validate promo code: MOOR"), (error.ExceptionType, error.Message));
        Assert.Equal(1, _player.Count(Gears));
    }

    private sealed class OneGearOnly : IPromoValidator
    {
        /// <summary>
        /// The whole parameter is compared as text, so the same item with a count added is already
        /// a different code.
        /// </summary>
        public bool Validate(string promocode, string function, string parameter, Guid playerId) =>
            (promocode, function, parameter, playerId) == ("MOOR", "add_item", Gears, TestPlayer.Id);
    }
}
