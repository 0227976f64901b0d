/*
 * Builds one argument object for each command of the shared logic, found by reflection, so that a
 * new command is covered without a change here. The constructor collects values by property name
 * from a player's state and the tables. `FillAllCommands` finds the commands and creates their
 * argument types, and `Fill` gives each property the listed value or, failing that, the largest
 * for its type.
 */
using System.Reflection;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Benchmarks.SharedLogic;

/// <summary>Fills the arguments of all commands by their names: as long as possible, or with what makes the rules work the most.</summary>
internal sealed class LargestArguments
{
    private const int MaxLength = 100_000;

    /// <summary>
    /// Keys are the exact property names of the argument types. A name counts for every command
    /// that has it: `slotId` occurs in vehicle and workshop commands alike, and both are offered
    /// the workshop slot.
    /// </summary>
    private readonly Dictionary<string, object> _byName;

    public LargestArguments(SharedLogicCore owner, Definitions tables)
    {
        var vehicle = owner.GetModule<VehicleModule>().OwnedVehiclesCopy[^1];
        _byName = new Dictionary<string, object>
        {
            ["chestId"] = "chest_mega",
            ["productId"] = vehicle.ItemId,
            ["purchaseCount"] = ChestModule.MaxChestsAtOnce,
            ["ownedId"] = vehicle.Id,
            ["ownedVehicleId"] = vehicle.Id,
            ["suspensionOwnedId"] = vehicle.EquippedSuspensionId,
            ["weaponId"] = vehicle.WeaponsSlots[0].EquippedWeaponId,
            ["slotId"] = tables.WorkshopSlotDefs[^1].Id,
            ["recipeId"] = tables.WorkshopRecipeDefs[0].Id,
            ["shardId"] = tables.ShardDefs[0].Id,
            ["offerId"] = tables.OfferDefs[0].Id,
            ["itemIds"] = tables.ItemDefs.Select(def => def.Id).ToArray(),
            ["transactionDataContainer"] = AllInstances(owner),
            ["battleScore"] = new BattleStatisticsPackage { IsVictory = true, BattlePerformanceValue = int.MaxValue, IsRating = true },
            ["trigger"] = new ItemAddedNoCountTrigger { ItemId = new string('x', MaxLength) },
            ["designatedComponents"] = new MergeComponentDesignationList { List = [.. new MergeComponentDesignation[MaxLength]] },
        };
    }

    /// <summary>
    /// A command is a non-public instance method with the attribute, and its arguments are a type
    /// in the namespace `S` named after module and method: `UpgradeItem` of `UpgradeModule` gives
    /// `S.UpgradeModule_UpgradeItem`. A command without such a type stops the run instead of being
    /// left out. The query is lazy, so each object is filled when the caller reaches it.
    /// </summary>
    public IEnumerable<object> FillAllCommands() =>
        from module in typeof(SharedLogicCore).Assembly.GetTypes()
        from method in module.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where method.IsDefined(typeof(SharedCommandAttribute))
        select Fill(module.Assembly.GetType($"S.{module.Name}_{method.Name}", throwOnError: true)!);

    /// <summary>What the recycler sends for everything at once, and entries without any meaning to fill the command.</summary>
    private static TransactionDataContainer AllInstances(SharedLogicCore owner)
    {
        IEnumerable<IInventoryState> instances =
        [
            .. owner.GetModule<VehicleModule>().OwnedVehiclesCopy,
            .. owner.GetModule<WeaponModule>().OwnedWeaponsCopy,
            .. owner.GetModule<SuspensionModule>().OwnedSuspensionsCopy,
            .. owner.GetModule<AbilityModule>().OwnedAbilitiesCopy,
        ];
        var container = new TransactionDataContainer();
        // Each item id becomes one entry that lists all instances of that item: with 120 copies of
        // a weapon, one key holds 120 ids.
        foreach (var item in instances.GroupBy(instance => instance.ItemId, instance => instance.Id))
            container.Add(item.Key, new OwnedItemIdData(item.ToList()));

        return container;
    }

    private object Fill(Type record)
    {
        // The argument types need a constructor without parameters.
        object arguments = Activator.CreateInstance(record)!;
        foreach (var property in record.GetProperties())
        {
            // A listed value counts only if its type fits as well. A `slotId` that was an `int`
            // would not take the text from the table but fall through to `int.MaxValue`.
            // Properties that are neither listed nor `string` or `int` keep their default.
            if (_byName.GetValueOrDefault(property.Name) is { } value && property.PropertyType.IsInstanceOfType(value))
                property.SetValue(arguments, value);
            else if (property.PropertyType == typeof(string))
                property.SetValue(arguments, new string('x', MaxLength));
            else if (property.PropertyType == typeof(int))
                property.SetValue(arguments, int.MaxValue);
        }

        return arguments;
    }
}
