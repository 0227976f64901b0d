using Brakmoor.Client.Battle.Bots;
using Gameplay.AI.Tasks.Data;
using GameServerProtocol.Sources.SignalBus;
using QV.Gameplay.Vehicle;
using Signals.Gameplay;

namespace Brakmoor.Testing;

/// <summary>One sample of a bot: where it was and why it was driving. The reason is null if it was holding its position.</summary>
/// <param name="LooksInPlace">For how many consecutive samples it has been here without meaning to stay.</param>
public readonly record struct TrackPoint(Vector3 Position, MovePointType? Reason, int LooksInPlace);

/// <summary>The path that one vehicle of a bot has driven.</summary>
public sealed record BotTrack(byte Team, List<TrackPoint> Points);

/// <summary>A time that a bot spent in one place without holding its ground against a target.</summary>
public readonly record struct Standstill(float Seconds, Vector3 Position, string Vehicle);

/// <summary>Runs a battle to its end and records what its bots do.</summary>
public sealed class BotWatch
{
    public const float LookInterval = 0.5f;

    /// <summary>A bot that stays in one place for longer is stuck (s).</summary>
    public const float LongestAllowedStandstill = 10;

    /// <summary>Movement within this distance counts as staying in one place (m).</summary>
    private const float PlaceRadius = 1.5f;

    private readonly RunningBattle _battle;
    private readonly Dictionary<VehicleController, BotTrack> _tracks = [];
    private readonly HashSet<VehicleController> _reversing = [];

    private BotWatch(RunningBattle battle) => _battle = battle;

    public IReadOnlyCollection<BotTrack> Tracks => _tracks.Values;
    public float Seconds { get; private set; }

    /// <summary>Which point was taken, and how long after the start.</summary>
    public List<(byte Point, float Seconds)> Captures { get; } = [];

    /// <summary>How often a bot had to back off from something that it had run into.</summary>
    public int Reversals { get; private set; }

    /// <summary>When the vehicle in the player's seat was last seen on the field.</summary>
    public float OwnSeconds { get; private set; }

    public int Kills { get; private set; }
    public Standstill LongestStandstill { get; private set; }

    /// <summary>The room ends every battle when its time is up.</summary>
    public static BotWatch RunToEnd(RunningBattle battle)
    {
        var watch = new BotWatch(battle.RunToStart());
        var bus = battle.Game.Get<SignalBus>();
        bus.Subscribe<CheckpointCaptureScoredSignal>(capture => watch.Captures.Add((capture.CheckpintId, watch.Seconds)), watch);
        bus.Subscribe<DamageableDiedSignal<VehicleController>>(_ => watch.Kills++, watch);

        double start = battle.Game.World.Clock.Now;
        battle.Game.RunUntil(() => watch.HasEndedAfterLook((float)(battle.Game.World.Clock.Now - start)), RunningBattle.LongestBattle);
        bus.UnSubscribeFromAll(watch);
        return watch;
    }

    private bool HasEndedAfterLook(float seconds)
    {
        if (seconds >= Seconds + LookInterval)
        {
            Seconds += LookInterval;
            foreach (var vehicle in _battle.Vehicles)
                Look(vehicle);
            if (_battle.OwnVehicle != null)
                OwnSeconds = Seconds;
        }
        return _battle.State.GameEnded;
    }

    private void Look(VehicleController vehicle)
    {
        if (vehicle.SceneObject.Get<BotAIController>()?.BehaviourTree.Blackboard is not { } mind)
            return;

        if (!_tracks.TryGetValue(vehicle, out var track))
            _tracks[vehicle] = track = new BotTrack(vehicle.TeamIndex, []);

        if (vehicle.MovementController is not { Throttle: < 0 })
            _reversing.Remove(vehicle);
        else if (_reversing.Add(vehicle))
            Reversals++;

        var destination = mind.Get<BlackboardTargetPointData>();
        var reason = destination.Position == null ? null : destination.MovePointType;
        bool holdsGround = reason == null && mind.Get<BlackboardAttackTargetData>().Vehicle != null;
        int looksInPlace = holdsGround ? 0 : 1 + CountLooksNear(track.Points, vehicle.CenterPosition);
        track.Points.Add(new TrackPoint(vehicle.CenterPosition, reason, looksInPlace));

        float seconds = looksInPlace * LookInterval;
        if (seconds > LongestStandstill.Seconds)
            LongestStandstill = new Standstill(seconds, vehicle.CenterPosition, Describe(vehicle));
    }

    private static int CountLooksNear(List<TrackPoint> points, Vector3 place) =>
        points.Count - 1 - points.FindLastIndex(point => point.LooksInPlace == 0 || Vector3.Distance(point.Position, place) > PlaceRadius);

    private string Describe(VehicleController vehicle)
    {
        var record = _battle.Match.PlayersData.SelectMany(player => player.Vehicles).First(known => known.VehicleId == vehicle.Id);
        return $"{record.ChassisId} on {record.SuspensionId}";
    }
}
