/*
 * Looks up weapons in _WeaponModule and their definitions in _WeaponDefs, and supplies the
 * weapon-specific members that PartManagementService asks for. A weapon without a definition is
 * left out of Owned, GetWeapon and GetState, but the module still answers for its mounting.
 */
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Client.Features;

/// <summary>The player's weapons, and where each is mounted.</summary>
public sealed class WeaponManagementService() : PartManagementService(ItemType.Weapon)
{
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;
    [Dependency] private readonly WeaponModule _WeaponModule = null!;

    /// <summary>
    /// Not filtered by IsDefined, unlike Owned, so GetWeapon can return null for a weapon listed
    /// here.
    /// </summary>
    public IReadOnlyList<WeaponState> OwnedWeaponsCopy => [.. _WeaponModule.OwnedWeaponsCopy.Select(part => part.Copy())];

    protected override IEnumerable<EquipmentState> Owned => _WeaponModule.OwnedWeaponsCopy.Where(IsDefined);

    protected override ScheduledAction<string> Added => _WeaponModule.WeaponAdded;

    public WeaponDef? GetWeaponDef(string weaponType)
    {
        // A missing definition is logged but does not throw: def is then null, and callers have to
        // handle that.
        if (!_WeaponDefs.TryGetValue(weaponType, out var def))
            EngineLog.Error(weaponType + " is missing in WeaponDefs! CHECK THIS OUT PLS");

        return def;
    }

    public WeaponState? GetWeapon(string? weaponOwnedId) =>
        _WeaponModule.GetWeapon(weaponOwnedId) is { } weapon && IsDefined(weapon) ? weapon.Copy() : null;

    public bool WeaponEquipped(string weaponOwnedId) => _WeaponModule.IsEquipped(weaponOwnedId);

    /// <summary>The vehicle id is null if the weapon is not mounted.</summary>
    public (string? VehicleId, byte SlotId) GetAttachmentInfo(string weaponOwnedId) => _WeaponModule.GetWeaponEquippedInfo(weaponOwnedId);

    public override IInventoryState? GetState(string? itemOwnedId) => GetWeapon(itemOwnedId);

    public override bool IsEquipped(string ownedId) => WeaponEquipped(ownedId);

    private bool IsDefined(WeaponState weapon) => _WeaponDefs.ContainsKey(weapon.ItemId);
}
