using BenchmarkDotNet.Attributes;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Benchmarks.SharedLogic;

/// <summary>What the backend does for each batch of a player who owns everything: loading may take 50 ms, 100 commands 20 ms.</summary>
public class FullProfileBenchmarks
{
    private const int BatchSize = 100;
    private const string Bench = "workshop_slot_3";

    private readonly Definitions _tables = DefinitionsLoader.LoadShipped();
    private readonly SharedLogicCore _owner;
    private readonly byte[] _fullProfile;
    private readonly List<Command> _batch = [];

    public FullProfileBenchmarks()
    {
        _owner = LoadNewProfile();
        var items = _tables.ItemDefs.Select(def => new InventoryItemData(def.Id, def.ItemType == ItemType.Currency ? 10_000_000 : 1));
        _owner.GetModule<ItemRoutingModule>().AddItems(items);
        _fullProfile = _owner.SerializedState;

        for (var round = 0; _batch.Count < BatchSize; round++)
            AddMixedCommands(_owner.GetModule<VehicleModule>().OwnedVehiclesCopy[round]);
    }

    [Benchmark(Baseline = true)]
    public SharedLogicCore LoadNewProfile() => new(new DefaultStateFactory().MakeDefaultState(Guid.Empty), _tables, TimeProvider.System);

    [Benchmark]
    public SharedLogicCore LoadFullProfile() =>
        new(_owner.Serializer.Deserialize<UserProfile>(_fullProfile)!, _tables, TimeProvider.System);

    [Benchmark]
    public int LoadReplayAndHash()
    {
        var engine = LoadFullProfile();
        engine.ApplyCommands(_batch);
        return engine.GetStateControlHash();
    }

    private void AddMixedCommands(VehicleState vehicle)
    {
        var gun = vehicle.WeaponsSlots[0];
        var victory = new BattleStatisticsPackage { IsVictory = true, BattlePerformanceValue = 7000, IsRating = true };
        Add(new UpgradeModule_UpgradeItem { ownedId = vehicle.Id });
        Add(new VehicleModule_EquipWeaponToVehicle { ownedVehicleId = vehicle.Id, slotId = gun.Id, weaponId = gun.EquippedWeaponId });
        Add(new PurchaseModule_PurchaseProduct { productId = ItemsConstants.MegaChestId, purchaseCount = 1 });
        Add(new ChestModule_OpenAllChests { chestId = "chest_mega" });
        Add(new WorkshopModule_StartProduction { slotId = Bench, recipeId = _tables.WorkshopRecipeDefs[0].Id });
        Add(new WorkshopModule_BoostByHard { slotId = Bench });
        Add(new WorkshopModule_CollectProduct { slotId = Bench });
        Add(new BattleRewardModule_ScheduleReward { battleScore = victory });
        Add(new BattleRewardModule_GiveReward());
        Add(new OfferModule_RefreshOffers());
    }

    private void Add<TArguments>(TArguments arguments) where TArguments : class => _batch.Add(new Command
    {
        SerialNumber = _batch.Count + 1,
        Timestamp = new DateTime(2026, 3, 10).AddMinutes(_batch.Count).Ticks,
        SerializedCommandData = CommandContainer.Pack(arguments, _owner.Serializer),
    });
}
