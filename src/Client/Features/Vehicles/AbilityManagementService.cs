using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Features;

/// <summary>The player's abilities, and where each is mounted.</summary>
public sealed class AbilityManagementService() : PartManagementService(ItemType.Ability)
{
    [Dependency] private readonly Dictionary<string, AbilityDef> _AbilityDefs = null!;
    [Dependency] private readonly AbilityModule _AbilityModule = null!;

    public IReadOnlyList<AbilityState> OwnedAbilitiesCopy => [.. _AbilityModule.OwnedAbilitiesCopy.Select(part => part.Copy())];

    protected override IEnumerable<EquipmentState> Owned => _AbilityModule.OwnedAbilitiesCopy.Where(IsDefined);

    protected override ScheduledAction<string> Added => _AbilityModule.AbilityAdded;

    public AbilityDef GetAbilityDef(string abilityType) => _AbilityDefs[abilityType];

    public AbilityState? GetAbility(string? abilityOwnedId) =>
        _AbilityModule.GetAbility(abilityOwnedId) is { } ability && IsDefined(ability) ? ability.Copy() : null;

    public bool AbilityEquipped(string abilityOwnedId) => _AbilityModule.IsEquipped(abilityOwnedId);

    /// <summary>The vehicle id is null if the ability is not mounted.</summary>
    public (string? VehicleId, byte SlotId) GetAbilityEquippedInfo(string abilityOwnedId) =>
        _AbilityModule.GetAbilityEquippedInfo(abilityOwnedId);

    public override IInventoryState? GetState(string? itemOwnedId) => GetAbility(itemOwnedId);

    public override bool IsEquipped(string ownedId) => AbilityEquipped(ownedId);

    private bool IsDefined(AbilityState ability) => _AbilityDefs.ContainsKey(ability.ItemId);
}
