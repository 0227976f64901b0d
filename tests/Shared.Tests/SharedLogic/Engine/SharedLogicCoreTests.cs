/*
 * Checks the engine with the real modules and definitions, and the numbers it has to share with
 * the backend. Every test starts from the engine of a new TestPlayer. The expected lists of
 * modules, priorities and unbound commands are written out in full, so adding or renaming one of
 * them means updating the list here.
 */
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class SharedLogicCoreTests
{
    private readonly SharedLogicCore _engine = new TestPlayer().Engine;

    [Fact]
    public void A_new_profile_gets_the_state_of_every_module_in_the_order_of_their_names()
    {
        const string modules = """
            Ability AccountExperience AccountInfo AdsPurchase BattlePass BattleReward BattleStatistics Challenge Chest ConcretePromo
            Condition Currency DailyReward Disassemble HolidayInappPoints Holiday HolidayReward IdAllocation InappsPurchase
            ItemAvailability ItemRouting League Loot Merging Offer PassiveAbility Perk Purchase Random Refund RemoteConfig Shards
            Suspension Ticket Tutorial Upgrade UserGroup Vehicle Weapon Workshop
            """;

        var profile = RecordSerializer.Deserialize<UserProfile>(_engine.SerializedState)!;

        Assert.Equal(modules.Split(' ', '\n').Select(name => $"{name}Module"), profile.ModulesDict!.Keys);
    }

    [Fact]
    public void Modules_that_others_build_on_are_restored_first()
    {
        // Lists the modules whose priority is not 1, from the highest down. The sort is stable, so
        // modules of equal priority keep the order of SerializableModules and the expected text
        // pins that as well.
        var outOfTurn =
            from type in _engine.SerializableModules
            let priority = ((ISharedLogicModule)_engine.Container.Resolve(type)!).MakeDefaultStatePriority
            where priority != 1
            orderby priority descending
            select type.Name[..^"Module".Length];

        Assert.Equal(
            "Random IdAllocation Condition UserGroup InappsPurchase RemoteConfig Ability League Suspension Weapon Vehicle DailyReward "
            + "Challenge Perk",
            string.Join(' ', outOfTurn));
    }

    [Fact]
    public void Every_command_record_is_bound_to_a_method_except_the_retired_ones()
    {
        var table = new SharedLogicUtils(typeof(Definitions).Assembly);

        // A record counts as bound only if the id made from its name leads to a method that takes
        // this very type; an unknown id gives null and is reported. The probe commands of these
        // tests match the name filter too, so the scan must not take in this assembly.
        var unbound = TypeScan.All()
            .Where(type => type.Namespace == nameof(S) && type.Name.Contains("Module_"))
            .Where(type => table.MethodOf(CommandCode.CodeByName(type.Name))?.RecordType != type);

        Assert.Equal(
            [
                typeof(AbilityModule_UpgradeAbility), typeof(CurrencyModule_Reset), typeof(LootModule_GenerateLoot),
                typeof(PerkModule_GivePerkTest), typeof(PerkModule_RemovePerkTest), typeof(RandomModule_Random),
                typeof(SellModule_SellItem), typeof(SuspensionModule_UpgradeSuspension), typeof(WeaponModule_UpgradeWeapon),
            ],
            unbound);
    }

    [Theory]
    [InlineData(0, SharedLogicCore.CurrentStateVersion)]
    [InlineData(5, SharedLogicCore.CurrentStateVersion)]
    [InlineData(SharedLogicCore.CurrentStateVersion + 1, SharedLogicCore.CurrentStateVersion + 1)]
    public void Older_profiles_are_upgraded_and_newer_ones_left_alone(int stored, int afterwards)
    {
        var profile = RecordSerializer.Deserialize<UserProfile>(_engine.SerializedState)!;
        profile.Version = stored;

        // The player is discarded because building the engine does the upgrade, directly on the
        // profile passed in.
        _ = new TestPlayer(profile: profile);

        Assert.Equal(afterwards, profile.Version);
    }

    /// <summary>
    /// The id is computed from the name of the record class and stored in each command, so renaming
    /// such a class changes its id.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("TicketModule_CancelTicketRefund", 243270519)]
    [InlineData("ChestModule_OpenAllChests", -648648274)]
    public void A_command_has_the_id_that_the_backend_knows(string name, int id) => Assert.Equal(id, CommandCode.CodeByName(name));

    /// <summary>
    /// Empty input has a hash of its own and does not yield 0.
    /// </summary>
    [Theory]
    [InlineData("", -1494218850)]
    [InlineData("616263", -34757373)]
    public void The_hash_is_the_one_that_the_backend_computes(string bytes, int hash) =>
        Assert.Equal(hash, HashUtils.ComputeHash(Convert.FromHexString(bytes)));
}
