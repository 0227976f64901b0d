/*
 * Gives each bot its vehicles through delayed actions: first when the spawning phase starts, then
 * after each death while it has vehicles left and the match is undecided. The vehicle is picked
 * only when the action runs, and SpawnService places it. That service also owns the lists of
 * unused vehicles read here.
 */
using GameServerCommon.RandomProvider;
using GameServerCommon.ScheduledActions;
using GameServerCommon.Services;
using GameServerCommon.Signals;
using GameServerCommon.Signals.Gameplay;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using TarvexPlugin.Services.Spawn;

namespace TarvexPlugin.Services;

/// <summary>Decides when the bots spawn and with which vehicle; the master client drives them.</summary>
public sealed class BotsAIService : IService
{
    public const int MinRespawnDelayMs = 1000;
    public const int MaxRespawnDelayMs = 5000;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly IRandomProvider _Random = null!;
    [Dependency] private readonly SpawnConfig _SpawnConfig = null!;
    [Dependency] private readonly SpawnService _SpawnService = null!;
    [Dependency] private readonly IScheduledActionsProvider _ScheduledActionsProvider = null!;

    private bool _GameEnded;

    private IEnumerable<string> BotIds => _MatchData.PlayersData.Where(player => player.IsBot).Select(player => player.UserId);

    public void Initialize()
    {
        _SignalBus.Subscribe<StateChangedSignal<SpawningState>>(OnSpawningStarted, this);
        _SignalBus.Subscribe<StateChangedSignal<RewardingState>>(_ => _GameEnded = true, this);
    }

    private void OnSpawningStarted(StateChangedSignal<SpawningState> signal)
    {
        // Subscribed late, to run after the rules' handlers: a bot whose death ends the match must not respawn.
        _SignalBus.Subscribe<VehicleDiedSignal>(OnVehicleDied, this);

        // Bots that have already spawned are left to OnVehicleDied. The shuffle decides who goes
        // first when several delays end in the same check, since due actions run in the order they
        // were scheduled.
        foreach (string botId in BotIds.Except(_SpawnService.SpawnedPlayers).OrderBy(_ => _Random.Next()))
            ScheduleSpawn(botId, _Random.Range(0, _SpawnConfig.SpawnTimeoutMs));
    }

    private void OnVehicleDied(VehicleDiedSignal signal)
    {
        string ownerId = signal.OwnerUserId;
        // The bot test must precede the lookup, which throws for an unknown id. Spawning takes a
        // vehicle off the list, so a bot with three vehicles respawns after two deaths and stays
        // out after the third.
        if (!_GameEnded && BotIds.Contains(ownerId) && _SpawnService.GetPlayerAvailableVehicles(ownerId).Count > 0)
            ScheduleSpawn(ownerId, _Random.Range(MinRespawnDelayMs, MaxRespawnDelayMs));
    }

    private void ScheduleSpawn(string botId, int delayMs) =>
        _ScheduledActionsProvider.ScheduleDelayedAction(() => Spawn(botId), delayMs, predictive: false);

    /// <summary>A player whom the bot replaces may have vehicles without suspension, which cannot drive. They come last.</summary>
    private void Spawn(string botId)
    {
        var available = _SpawnService.GetPlayerAvailableVehicles(botId);
        // False sorts before true, so vehicles with a suspension come first. Null means that no
        // vehicle was left by the time the action ran.
        var next = _MatchData.PlayersData.First(player => player.UserId == botId).Vehicles
            .Where(vehicle => available.Contains(vehicle.VehicleId))
            .OrderBy(vehicle => vehicle.SuspensionId == null)
            .ThenBy(_ => _Random.Next())
            .FirstOrDefault();
        if (next != null)
            _SpawnService.OnPlayerSelectedVehicle(botId, next.VehicleId);
    }
}
