/*
 * Prepares template instances before the battle starts. Load collects the paths of every vehicle's
 * parts from the match data, adds ability templates for human players, and stocks each template
 * that it can load. The list of stocked templates is kept so that Unload can clear them again.
 */
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>
/// Pre-instantiates the parts and wrecks of a match's vehicles during loading, so that spawning is cheap.
/// </summary>
public sealed class VehicleStock : ILoadableService, IUnloadableService
{
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;

    private List<Template> _stocked = [];

    public void Load()
    {
        var vehicles = _MatchData.PlayersData.SelectMany(player => player.Vehicles);
        var ofHumans = _MatchData.PlayersData.Where(player => !player.IsBot).SelectMany(player => player.Vehicles);
        // Repeated paths are kept on purpose of quantity: two vehicles with the same chassis name
        // its template twice, so Stock is called twice on it.
        var paths = vehicles.SelectMany(TemplatesOf).Concat(ofHumans.SelectMany(AbilityTemplatesOf));
        // Paths that yield no template are dropped by OfType, so a missing asset does not stop
        // loading here.
        _stocked = [.. paths.Select(path => _ResourceLoaderService.LoadResource<Template>(path)).OfType<Template>()];
        _stocked.ForEach(template => template.Stock());
    }

    public void Unload() => _stocked.ForEach(template => template.ClearStock());

    // Part ids from other players become resource paths. Unknown ids are reported when the vehicle spawns.
    private IEnumerable<string> TemplatesOf(VehicleData vehicle)
    {
        // An empty result means that a part is unknown; the vehicle's weapons and wreck are then
        // left out too.
        if (_VehicleCreatorService.TemplatesOf(vehicle.ChassisId, vehicle.SuspensionId ?? "") is not [_, ..] body)
            return [];

        // An empty slot becomes an empty string because ContainsKey throws on null; the filter
        // keeps known weapons only.
        var weapons = vehicle.Weapons.Select(weapon => weapon?.WeaponId ?? "").Where(_WeaponDefs.ContainsKey).Select(Path.FindWeapon);
        return [.. body, Path.FindWeaponPlatform(vehicle.ChassisId), .. weapons, Path.FindChassisCorpse(vehicle.ChassisId)];
    }

    /// <summary>
    /// The chassis is checked again because its id goes into the invisibility paths. Abilities
    /// other than the two listed add nothing.
    /// </summary>
    private IEnumerable<string> AbilityTemplatesOf(VehicleData vehicle) => !_ChassisDefs.ContainsKey(vehicle.ChassisId)
        ? []
        : vehicle.Abilities.SelectMany<AbilityData, string>(ability => ability.AbilityTypeId switch
        {
            AbilityTypes.Shield => [ShieldAbilityView.TemplatePath],
            AbilityTypes.Invisibility => [Path.FindInvisibilityIn(vehicle.ChassisId), Path.FindInvisibilityOut(vehicle.ChassisId)],
            _ => [],
        });
}
