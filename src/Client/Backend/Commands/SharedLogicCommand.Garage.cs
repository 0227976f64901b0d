/*
 * Sends the commands for disassembling, merging, shards, upgrades, vehicles and the workshop
 * through the shared Run helpers to the command processor. Methods with a result name both the
 * result type and the command type, while void ones let the compiler infer the command and drop
 * what it returns. No rule is checked here and no state is kept: arguments, nulls included, go
 * straight into the command's members.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace MorvelLib.SharedLogicClient;

// The commands that make, fit and improve vehicles and their parts.
public static partial class SharedLogicCommand
{
    public static class DisassembleModule
    {
        /// <summary>
        /// C# can't infer one type argument while the other is written out, so both are named, and
        /// new() then takes its type from Run's parameter. The order matters: result first, command
        /// second. False means that the command returned false or that the processor was blocked.
        /// </summary>
        public static bool DisassembleItems(string[] itemIds, TransactionDataContainer? transactionDataContainer) =>
            Run<bool, DisassembleModule_DisassembleItems>(new() { itemIds = itemIds, transactionDataContainer = transactionDataContainer });
    }

    public static class MergingModule
    {
        /// <summary>
        /// A null list of designated components is allowed and reaches the command as null; it is
        /// not replaced by an empty list, so the two remain distinct.
        /// </summary>
        public static bool Merge(string recipeId, MergeComponentDesignationList? designatedComponents) =>
            Run<bool, MergingModule_Merge>(new() { recipeId = recipeId, designatedComponents = designatedComponents });

        public static void TestForceRefreshSets() => Run(new MergingModule_TestForceRefreshSets());

        /// <summary>
        /// Zero is the default of long, so a caller can't tell from a zero alone whether the
        /// command returned it or never ran.
        /// </summary>
        public static long RefreshActiveSets() => Run<long, MergingModule_RefreshActiveSets>(new());
    }

    public static class ShardsModule
    {
        public static bool TryAssembleShards(string shardId, TransactionDataContainer? transactionData) =>
            Run<bool, ShardsModule_TryAssembleShards>(new() { shardId = shardId, transactionData = transactionData });
    }

    public static class UpgradeModule
    {
        public static void UpgradeItem(string ownedId) => Run(new UpgradeModule_UpgradeItem { ownedId = ownedId });
    }

    public static class VehicleModule
    {
        public static void EquipSuspensionToVehicle(string ownedVehicleId, string suspensionOwnedId) =>
            Run(new VehicleModule_EquipSuspensionToVehicle { ownedVehicleId = ownedVehicleId, suspensionOwnedId = suspensionOwnedId });

        public static void RemoveSuspensionFromVehicle(string ownedVehicleId) =>
            Run(new VehicleModule_RemoveSuspensionFromVehicle { ownedVehicleId = ownedVehicleId });

        /// <summary>
        /// The slot is a byte, so its range is 0 to 255 and a larger int needs an explicit cast,
        /// which in an unchecked context wraps: 256 would become slot 0.
        /// </summary>
        public static void EquipWeaponToVehicle(string ownedVehicleId, byte slotId, string weaponId) =>
            Run(new VehicleModule_EquipWeaponToVehicle { ownedVehicleId = ownedVehicleId, slotId = slotId, weaponId = weaponId });

        public static void EquipAbilityToVehicle(string ownedVehicleId, byte slotId, string abilityId) =>
            Run(new VehicleModule_EquipAbilityToVehicle { ownedVehicleId = ownedVehicleId, slotId = slotId, abilityId = abilityId });

        public static void RemoveWeaponFromSlot(string ownedVehicleId, byte slotId) =>
            Run(new VehicleModule_RemoveWeaponFromSlot { ownedVehicleId = ownedVehicleId, slotId = slotId });

        public static void RemoveAbilityFromSlot(string ownedVehicleId, byte slotId) =>
            Run(new VehicleModule_RemoveAbilityFromSlot { ownedVehicleId = ownedVehicleId, slotId = slotId });

        public static void AddVehicleToDeck(string ownedVehicleId, int deckId) =>
            Run(new VehicleModule_AddVehicleToDeck { ownedVehicleId = ownedVehicleId, deckId = deckId });

        /// <summary>
        /// Unlike AddVehicleToDeck, this takes no deck, so the command has only the vehicle's id to
        /// go by. The id may be null and is passed on as null.
        /// </summary>
        public static void RemoveVehicleFromDeck(string? ownedVehicleId) =>
            Run(new VehicleModule_RemoveVehicleFromDeck { ownedVehicleId = ownedVehicleId });
    }

    public static class WorkshopModule
    {
        public static bool UpdateAutoOpened() => Run<bool, WorkshopModule_UpdateAutoOpened>(new());

        /// <summary>
        /// While the processor is blocked this returns default(ProductionStartResult), not an
        /// exception. Code that reacts to the result must therefore reckon with that value even
        /// when no production was attempted. The same holds for the collect and boost results
        /// below.
        /// </summary>
        public static ProductionStartResult StartProduction(string slotId, string recipeId) =>
            Run<ProductionStartResult, WorkshopModule_StartProduction>(new() { slotId = slotId, recipeId = recipeId });

        public static ProductionStartResult RestartProduction(string slotId) =>
            Run<ProductionStartResult, WorkshopModule_RestartProduction>(new() { slotId = slotId });

        public static CollectProductResult CollectProduct(string slotId) =>
            Run<CollectProductResult, WorkshopModule_CollectProduct>(new() { slotId = slotId });

        public static BoostResult BoostByAd(string slotId) => Run<BoostResult, WorkshopModule_BoostByAd>(new() { slotId = slotId });

        public static BoostResult BoostByHard(string slotId) => Run<BoostResult, WorkshopModule_BoostByHard>(new() { slotId = slotId });

        public static bool CancelProduction(string slotId) => Run<bool, WorkshopModule_CancelProduction>(new() { slotId = slotId });
    }
}
