/*
 * Reacts to each vehicle's death by changing the points of both teams, asking for a snapshot and
 * checking whether the fight is over. The set of destroyed vehicles is the only state, and it only
 * grows. It works on the signal that HealthService fires once the vehicle's state is marked dead.
 */
using GameServerCommon.Common.Services.Connection;
using GameServerCommon.Services;
using GameServerCommon.Signals;
using GameServerCommon.Signals.Gameplay;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.Services;

/// <summary>Turns destroyed vehicles into points, and ends the match when fewer than two teams can fight.</summary>
public sealed class DeathService : IService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly IPlayersConnectionService _PlayersConnectionService = null!;
    [Dependency] private readonly DeathConfig _DeathConfig = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;

    /// <summary>
    /// Holds the same string ids as the match data's vehicles, which is what lets TeamsThatCanFight
    /// compare the two.
    /// </summary>
    private readonly HashSet<string> _destroyedVehicles = [];

    public void Initialize() => _SignalBus.Subscribe<VehicleDiedSignal>(OnVehicleDied, this);

    private void OnVehicleDied(VehicleDiedSignal signal)
    {
        var ids = _MatchDataConversionService.IdConverter;
        _SignalBus.FireSignal(new ChangePointsSignal(ids.GetPlayerTeam(signal.OwnerUserId), _DeathConfig.VehicleDeathPointsPenaltyAmount));
        _SignalBus.FireSignal(new ChangePointsSignal(ids.GetPlayerTeam(signal.KillerUserId), _DeathConfig.VehicleDeathPointsRewardAmount));
        // Must come before the team check below, or the vehicle that has just died would still
        // keep its team in the fight.
        _destroyedVehicles.Add(signal.VehicleId);
        _SignalBus.FireSignal(new ForceSnapshotIterationSignal());

        // With teams 1 and 2, losing the last vehicle of team 2 leaves [1], so team 1 wins. An
        // empty list ends the match with a null winner.
        var teams = TeamsThatCanFight();
        if (teams.Count < 2)
            _SignalBus.FireSignal(new EndGameSignal(teams is [var winner] ? winner : null, GameEndReason.KillWin));
    }

    private List<byte> TeamsThatCanFight()
    {
        // A bot has no connection and therefore counts without one. A human counts only while
        // connected, so a team whose humans have all left and that has no bots is out, even if its
        // vehicles are intact.
        var connected = _PlayersConnectionService.ConnectedPlayersIds;
        return _MatchData.PlayersData
            .Where(player => player.IsBot || connected.Contains(player.UserId))
            .Where(player => player.Vehicles.Any(vehicle => !_destroyedVehicles.Contains(vehicle.VehicleId)))
            .Select(player => player.TeamIndex)
            .Distinct()
            .ToList();
    }
}
