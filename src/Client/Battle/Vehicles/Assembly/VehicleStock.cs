using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>
/// Pre-instantiates the parts and wrecks of a match's vehicles during loading, so that spawning is cheap.
/// </summary>
public sealed class VehicleStock : ILoadableService, IUnloadableService
{
    [Dependency] private readonly MatchData _matchData = null!;
    [Dependency] private readonly IResourceLoaderService _resources = null!;
    [Dependency] private readonly VehicleCreatorService _vehicleCreator = null!;
    [Dependency] private readonly Dictionary<string, WeaponDef> _weaponDefs = null!;

    private List<Template> _stocked = [];

    public void Load()
    {
        var paths = _matchData.PlayersData.SelectMany(player => player.Vehicles).SelectMany(TemplatesOf);
        _stocked = [.. paths.Select(path => _resources.LoadResource<Template>(path)).OfType<Template>()];
        _stocked.ForEach(template => template.Stock());
    }

    public void Unload() => _stocked.ForEach(template => template.ClearStock());

    // Part ids from other players become resource paths. Unknown ids are reported when the vehicle spawns.
    private IEnumerable<string> TemplatesOf(VehicleData vehicle)
    {
        if (_vehicleCreator.TemplatesOf(vehicle.ChassisId, vehicle.SuspensionId ?? "") is not [_, ..] body)
            return [];

        var weapons = vehicle.Weapons.Select(weapon => weapon?.WeaponId ?? "").Where(_weaponDefs.ContainsKey).Select(Path.FindWeapon);
        return [.. body, Path.FindWeaponPlatform(vehicle.ChassisId), .. weapons, Path.FindChassisCorpse(vehicle.ChassisId)];
    }
}
