/*
 * Sums up the path of the local player's vehicle and reports it as challenge progress. Each spawn
 * of that vehicle starts a routine that samples its position at a fixed interval until it is dead,
 * and a finished battle sends the sum and resets it. The sum belongs to the handler, not to the
 * routine, so it carries on across respawns.
 */
using System.Collections;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Match;

/// <summary>Measures how far the player drives. Distance from a battle that was left counts towards the next finished one.</summary>
[ChallengeHandler(ChallengeType.DriveTheDistance)]
public sealed class DriveTheDistanceChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : ChallengeHandler(sender, def)
{
    private const float CheckRate = 1, MinStep = .1f;

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private Routine? _DistanceCheckRoutine;
    private float _DistanceDriven;

    public override void Setup()
    {
        SignalBus.Subscribe<VehicleSpawnedSignal>(OnVehicleSpawned, this);
        SignalBus.Subscribe<BattleFinishedSignal>(OnBattleFinished, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        _EngineEventProvider.StopRoutineSafe(ref _DistanceCheckRoutine);
    }

    private void OnVehicleSpawned(VehicleSpawnedSignal signal)
    {
        if (Container.Require<GameQueryService>().IsLocalPlayer(signal.VehicleController.OwnerUserId))
            _EngineEventProvider.StartRoutineSafe(DistanceCheckRoutine(signal.VehicleController), ref _DistanceCheckRoutine);
    }

    private void OnBattleFinished(BattleFinishedSignal signal)
    {
        // A sum below 1 is kept for later, as the cast would send it as 0.
        if (signal.FledBattle || _DistanceDriven < 1)
            return;

        Send((int)_DistanceDriven);
        _DistanceDriven = 0;
    }

    private IEnumerator DistanceCheckRoutine(VehicleController vehicle)
    {
        var pause = Wait.Seconds(CheckRate);
        var lastPosition = vehicle.Transform.Position;
        while (vehicle.IsAlive())
        {
            float step = Vector3.Distance(vehicle.Transform.Position, lastPosition);
            // The last position moves only with a counted step, so slow driving still adds up: at
            // .06 per check, the second check sees .12 and counts it.
            if (step >= MinStep)
            {
                _DistanceDriven += step;
                lastPosition = vehicle.Transform.Position;
            }

            yield return pause;
        }
    }
}
