using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class WorkshopTests
{
    private const string Slot = "workshop_slot_3";
    private const string Recipe = "recipe";
    private const string Shard = "shard_weapon_lash";

    private static readonly TimeSpan Run = TimeSpan.FromHours(10);
    private static readonly WorkshopModule_StartProduction Start = new() { slotId = Slot, recipeId = Recipe };
    private static readonly WorkshopModule_RestartProduction Restart = new() { slotId = Slot };
    private static readonly WorkshopModule_CollectProduct Collect = new() { slotId = Slot };
    private static readonly WorkshopModule_CancelProduction Cancel = new() { slotId = Slot };
    private static readonly WorkshopModule_BoostByAd BoostByAd = new() { slotId = Slot };
    private static readonly WorkshopModule_BoostByHard BoostByHard = new() { slotId = Slot };

    private readonly TestPlayer _player = PlayerWith(shardsProduct: "three shards");

    private WorkshopModule Workshop => _player.Module<WorkshopModule>();

    private long Now => _player.Clock.Now.Ticks;

    [Fact]
    public void A_run_is_paid_waited_for_collected_and_repeated()
    {
        Assert.Equal(ProductionStartResult.IncorrectRecipe, _player.Refused(Restart));
        Assert.Equal(ProductionStartResult.Ok, _player.Run<ProductionStartResult>(Start));
        Assert.Equal(Now + Run.Ticks, Workshop.ExpectedAssembleTick(Now));

        _player.Clock.Advance(Run - TimeSpan.FromTicks(1));
        Assert.Equal(CollectProductResult.ProductionIncomplete, _player.Refused(Collect));

        _player.Clock.Advance(TimeSpan.FromTicks(1));
        Assert.Equal(ProductionStartResult.SlotBusy, _player.Refused(Start));
        Assert.Equal(false, _player.Refused(Cancel));
        Assert.Equal(CollectProductResult.Ok, _player.Run<CollectProductResult>(Collect));
        Assert.Equal(CollectProductResult.NoProduction, _player.Refused(Collect));
        Assert.Equal(BoostResult.NoProduction, _player.Refused(BoostByHard));
        Assert.Equal((6, 500), (_player.Count(Shard), _player.Count(CurrencySoft)));

        Assert.Equal(ProductionStartResult.NotEnoughCurrency, _player.Refused(Restart));
        Assert.Equal(ProductionStartResult.Ok, _player.WithBalance(CurrencySoft, 1000).Run<ProductionStartResult>(Restart));
    }

    [Theory]
    [InlineData("shed", "soup", ProductionStartResult.IncorrectSlot)]
    [InlineData("workshop_slot_4", "soup", ProductionStartResult.IncorrectRecipe)]
    [InlineData("workshop_slot_4", Recipe, ProductionStartResult.SlotLocked)]
    public void A_start_needs_an_open_slot_and_a_known_recipe(string slotId, string recipeId, ProductionStartResult result)
    {
        var start = new WorkshopModule_StartProduction { slotId = slotId, recipeId = recipeId };

        Assert.Equal(result, _player.Run<ProductionStartResult>(start));
        Assert.Equal(1500, _player.Count(CurrencySoft));
    }

    [Fact]
    public void Cancelling_gives_the_cost_back_as_a_refund()
    {
        var added = new List<ItemAddResult>();
        _player.Module<ItemRoutingModule>().ItemAdded.Subscribe((results, _) => added.AddRange(results));
        _player.Run(Start);
        Assert.False(Workshop.HaveEmptySlot());

        Assert.True(_player.Run<bool>(Cancel));

        Assert.Equal((true, 1500, true), (Assert.Single(added).IsRefund, _player.Count(CurrencySoft), Workshop.HaveEmptySlot()));
    }

    [Fact]
    public void A_run_whose_recipe_is_withdrawn_is_paid_back()
    {
        _player.Run(Start);
        Assert.Equal(500, _player.Count(CurrencySoft));

        var player = _player.Restarted(TestPlayer.TablesWith(_ => { }));

        Assert.Equal((1500, true), (player.Count(CurrencySoft), player.Module<WorkshopModule>().HaveEmptySlot()));
    }

    [Fact]
    public void Three_advertisements_shorten_a_run_and_their_charges_come_back_hourly()
    {
        long start = Now;
        _player.Run(Start);
        for (int boost = 0; boost < 3; boost++)
            Assert.Equal(BoostResult.Ok, _player.Run<BoostResult>(BoostByAd));

        Assert.Equal(BoostResult.InsufficientCurrency, _player.Refused(BoostByAd));
        Assert.Equal(start + Run.Ticks - 30 * TimeSpan.TicksPerMinute, Workshop.GetConstructionData(Slot).FinishTick);
        Assert.Equal((true, start + TimeSpan.TicksPerHour), Workshop.AdBoostSummary(Slot, Now));

        _player.Clock.Advance(TimeSpan.FromHours(2.5));
        Assert.Equal(2, Workshop.GetAvailableAdRechargeCount(Now));
        _player.Run(BoostByAd);
        _player.Run(BoostByAd);
        Assert.Equal((true, start + 3 * TimeSpan.TicksPerHour), Workshop.AdBoostSummary(Slot, Now));
    }

    [Theory]
    [InlineData(0, 160)]
    [InlineData(5, 80)]
    [InlineData(9.9, 5)]
    [InlineData(10, 0)]
    public void Finishing_at_once_costs_less_the_less_is_left(double hoursPassed, int price)
    {
        _player.Run(Start);
        _player.Clock.Advance(TimeSpan.FromHours(hoursPassed));

        Assert.Equal(BoostResult.Ok, _player.WithBalance(CurrencyHard, 160).Run<BoostResult>(BoostByHard));

        Assert.Equal(160 - price, _player.Count(CurrencyHard));
        Assert.Equal(CollectProductResult.Ok, _player.Run<CollectProductResult>(Collect));
    }

    [Theory]
    [InlineData("three shards", 159)]
    [InlineData("no such product", 9999)]
    [InlineData("product_chest_tin", 9999)]
    public void A_run_is_not_finished_without_the_money_or_without_a_price(string shardsProduct, int hard)
    {
        var player = PlayerWith(shardsProduct).WithBalance(CurrencyHard, hard);
        player.Run(Start);

        Assert.Equal(BoostResult.InsufficientCurrency, player.Refused(BoostByHard));
    }

    [Fact]
    public void A_level_opens_its_slot_and_running_slots_are_listed_first()
    {
        var opened = new List<string>();
        Workshop.SlotOpenedOrClosed.Subscribe(opened.Add);
        _player.Run(new WorkshopModule_CollectProduct { slotId = "workshop_slot_1" });
        _player.Run(Start);

        while (!Workshop.IsSlotUnlocked("workshop_slot_1"))
            _player.Give(Experience, 100);

        Assert.Equal(_player.Engine.Defs.WorkshopSlotDefs[0].LevelRequired, _player.Module<AccountExperienceModule>().CurrentLevel);
        Assert.Equal(["workshop_slot_1"], opened);
        Assert.Equal("31245", string.Concat(Workshop.GetOrderedSlotsList(Now).Select(id => id[^1])));
    }

    private static TestPlayer PlayerWith(string shardsProduct)
    {
        var player = new TestPlayer(TestPlayer.TablesWith(tables =>
        {
            tables.ShardDefs.Change(def => def.Id == Shard, def => def with { BuyShardsProduct = shardsProduct });
            tables.ProductDefs.Add(new ProductDef { ProductId = "three shards", ItemId = Shard, Count = 3 });
            tables.ProductPriceDefs.Add(new ProductPriceDef { ProductId = "three shards", CurrencyId = CurrencyHard, Count = 100 });
            tables.WorkshopRecipeDefs.Add(new WorkshopRecipeDef
            {
                Id = Recipe,
                ShardId = Shard,
                ProducedCount = 6,
                DurationSeconds = (int)Run.TotalSeconds,
                AdBoostSeconds = 600,
                ProductionCostCurrencyId = CurrencySoft,
                ProductionCostCurrencyAmount = 1000,
            });
        }));
        player.Give(Slot);
        return player.WithBalance(CurrencySoft, 1500);
    }
}
