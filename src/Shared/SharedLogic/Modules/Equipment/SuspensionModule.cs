/*
 * Binds the shared equipment logic to suspensions by supplying the saved list and the removal
 * event. Mounting is stricter than in the base class, since the suspension must be owned.
 * Creation, lookup and removal otherwise run through the base class and its caches.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>The player's wheels, tracks and legs.</summary>
public sealed class SuspensionModule() : EquipmentModule<SuspensionModuleState, SuspensionState, SuspensionDef>(ItemType.Suspension)
{
    /// <summary>The vehicle from which a mounted suspension was removed; raised immediately.</summary>
    public event Action<string>? OnEquippedSuspensionRemoved;

    public ScheduledAction<string> SuspensionAdded => Added;

    public ScheduledAction<string> SuspensionRemoved => Removed;

    public IReadOnlyList<SuspensionState> OwnedSuspensionsCopy => Owned;

    public IReadOnlyDictionary<string, SuspensionState> SuspensionsMap => ItemsByOwnedId;

    protected override List<SuspensionState> Owned => State.OwnedSuspensions;

    public SuspensionState? GetSuspension(string? suspensionId) => Find(suspensionId);

    /// <summary>Empty for a suspension that is not mounted.</summary>
    public string GetSuspensionEquippedVehicle(string suspensionOwnedId) => GetEquippedInfo(suspensionOwnedId).VehicleId ?? "";

    public string AddSuspension(string suspensionId) => Create(suspensionId);

    /// <summary>
    /// False means either that the suspension is not owned or that it is already mounted; in both
    /// cases the index stays unchanged.
    /// </summary>
    public override bool RegisterEquipped(string ownedId, string vehicleOwnedId, byte slotId = 0) =>
        HaveOwnedId(ownedId) && base.RegisterEquipped(ownedId, vehicleOwnedId, slotId);

    /// <summary>
    /// Drops the slot, because listeners identify the place by the vehicle alone.
    /// </summary>
    protected override void NotifyEquippedRemoved(string vehicleId, byte slotId) => OnEquippedSuspensionRemoved?.Invoke(vehicleId);
}
