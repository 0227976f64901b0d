using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>
/// Builds the parts and the wrecks of a match's vehicles while it loads, so that the fight only has to put them in place.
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

    // The ids of other players' parts become resource paths. A record with unknown ones is reported when its vehicle is due.
    private IEnumerable<string> TemplatesOf(VehicleData vehicle)
    {
        if (_vehicleCreator.TemplatesOf(vehicle.ChassisId, vehicle.SuspensionId ?? "") is not [_, ..] body)
            return [];

        var weapons = vehicle.Weapons.Select(weapon => weapon?.WeaponId ?? "").Where(_weaponDefs.ContainsKey).Select(Path.FindWeapon);
        return [.. body, Path.FindWeaponPlatform(vehicle.ChassisId), .. weapons, Path.FindChassisCorpse(vehicle.ChassisId)];
    }
}
