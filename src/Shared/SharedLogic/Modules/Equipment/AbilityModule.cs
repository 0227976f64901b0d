/*
 * Binds the shared equipment logic to abilities by supplying the saved list and the removal event.
 * The other members forward to the base class, which keeps the lookups in step with that list.
 * Additions and removals are announced through scheduled actions, while the loss of a mounted
 * ability raises a plain event with its vehicle and slot.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>The player's abilities.</summary>
public sealed class AbilityModule() : EquipmentModule<AbilityModuleState, AbilityState, AbilityDef>(ItemType.Ability)
{
    /// <summary>The vehicle and slot from which a mounted ability was removed; raised immediately.</summary>
    public event Action<string, byte>? OnEquippedAbilityRemoved;

    public ScheduledAction<string> AbilityAdded => Added;

    public ScheduledAction<string> AbilityRemoved => Removed;

    /// <summary>
    /// This is the state's own list behind a read-only type, so later additions and removals show
    /// through it.
    /// </summary>
    public IReadOnlyList<AbilityState> OwnedAbilitiesCopy => Owned;

    public IReadOnlyDictionary<string, AbilityState> AbilitiesMap => ItemsByOwnedId;

    protected override List<AbilityState> Owned => State.OwnedAbilities;

    public AbilityState? GetAbility(string? abilityId) => Find(abilityId);

    /// <summary>
    /// Throws if the ability is not owned or its item id has no definition.
    /// </summary>
    public AbilitySlotType GetAbilityType(string abilityOwnedId) => DefOf(abilityOwnedId).AbilityType;

    public (string? VehicleId, byte SlotId) GetAbilityEquippedInfo(string abilityOwnedId) => GetEquippedInfo(abilityOwnedId);

    public string AddAbility(string abilityId) => Create(abilityId);

    public string AddEquippedAbility(string? abilityTypeId, string vehicleId, byte slotId) =>
        CreateEquipped(abilityTypeId, vehicleId, slotId);

    protected override void NotifyEquippedRemoved(string vehicleId, byte slotId) => OnEquippedAbilityRemoved?.Invoke(vehicleId, slotId);
}
