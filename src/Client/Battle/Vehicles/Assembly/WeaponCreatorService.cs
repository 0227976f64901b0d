using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds the tower of a chassis and the models of the weapons on it.</summary>
public sealed class WeaponCreatorService
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;

    /// <param name="weaponIds">By slot; null or empty for a slot without a weapon.</param>
    /// <param name="turrets">By slot; null for a slot without a weapon.</param>
    public WeaponPlatformController CreateWeapons(
        IReadOnlyList<string?> weaponIds, string chassisId, Transform parent, out List<TurretView?> turrets)
    {
        if (!_ChassisDefs.ContainsKey(chassisId))
            throw new ArgumentException($"There is no chassis \"{chassisId}\".", nameof(chassisId));

        var tower = _ResourceLoaderService.Spawn<WeaponPlatformController>(Path.FindWeaponPlatform(chassisId), parent);
        turrets = [];
        foreach (var (slot, id) in weaponIds.Index())
        {
            if (string.IsNullOrEmpty(id))
                turrets.Add(null);
            else if (slot < tower.WeaponsRoot.Count)
                turrets.Add(CreateWeapon(id, tower.WeaponsRoot[slot]));
            else
                EngineLog.Error($"{id} has not spawned on {chassisId}");
        }
        return tower;
    }

    /// <summary>Throws for a weapon that is unknown or has no template.</summary>
    public TurretView CreateWeapon(string weaponId, Transform? parent) => _WeaponDefs.ContainsKey(weaponId)
        ? _ResourceLoaderService.Spawn<TurretView>(Path.FindWeapon(weaponId), parent)
        : throw new ArgumentException($"There is no weapon \"{weaponId}\".", nameof(weaponId));
}
