using Brakmoor.Client.Battle;
using Brakmoor.Client.Render.Cameras;
using GameServerProtocol.Sources.SignalBus;
using QV.Gameplay.Vehicle;
using Signals.Gameplay;

namespace Brakmoor.Testing;

/// <summary>
/// Simulates a beginner who uses only keys and mouse: they drive to the nearest point that is not theirs, and shoot at
/// enemies that come into view. They do no pathfinding, react about three times a second and misjudge their aim.
/// </summary>
public sealed class Newcomer(RunningBattle battle, int seed)
{
    private const float ShortestGlance = 0.25f, LongestGlance = 0.5f;

    /// <summary>In degrees: the max aiming error, and how close to the target the button is pressed.</summary>
    private const float AimError = 4, TriggerAngle = 8;

    /// <summary>The mouse movement for one degree, and the max movement in a second.</summary>
    private const float PixelsPerDegree = 8, HandSpeed = 1000;

    /// <summary>
    /// In metres: the max range at which an enemy is fought, how close it is approached, and how far ahead a wall is noticed.
    /// </summary>
    private const float FightingRange = 60, CloseEnough = 30, Foresight = 9;

    private const float StuckAfter = 1.5f, BackingSeconds = 1.2f;

    /// <summary>A point so far above or below is on another floor, and they do not know the way there.</summary>
    private const float StoreyHeight = 4;

    /// <summary>Deviations from the straight line in degrees, in the order in which they are tried.</summary>
    private static readonly float[] Detours = [0, 25, -25, 50, -50, 80, -80];

    private readonly Random _chance = new(seed);
    private readonly HashSet<ControlPointData> _pointsOnOtherFloors = [];
    private readonly World _world = battle.Game.World;
    private readonly GameCameraBehaviour _view = battle.Game.Get<GameCameraBehaviour>();
    private readonly CheckpointsService _points = battle.Game.Get<CheckpointsService>();
    private VehicleController? _noticed;
    private double _nextGlance, _lastMoved, _backsUntil;
    private float _pixelsToGo;

    private double Now => _world.Clock.Now;

    /// <param name="afterFrame">Called after each frame, for example to take a screenshot.</param>
    public BattleResult PlayToEnd(Action? afterFrame = null)
    {
        float ownPoints = 0, enemyPoints = 0;
        var bus = battle.Game.Get<SignalBus>();
        bus.Subscribe<TeamPointsSnapshotUpdateSignal>(
            update =>
            {
                if (update.Snapshot is { Id: { } team, Points: { } points })
                    (team == battle.Own.TeamIndex ? ref ownPoints : ref enemyPoints) = points;
            },
            this);

        battle.Game.RunUntil(
            () =>
            {
                afterFrame?.Invoke();
                Act();
                return battle.State.GameEnded;
            },
            RunningBattle.LongestBattle);

        // A button that was pressed in the last frame counts as held only after the next one.
        battle.Game.Step();
        Hold(pedal: null, fires: false);
        bus.UnSubscribeFromAll(this);
        return new BattleResult(battle.State.WinnerTeamIndex == battle.Own.TeamIndex, ownPoints, enemyPoints);
    }

    private void Act()
    {
        if (Now >= _nextGlance)
        {
            _nextGlance = Now + float.Lerp(ShortestGlance, LongestGlance, _chance.NextSingle());
            Glance();
        }

        float most = HandSpeed * _world.Clock.RealDelta, way = Math.Clamp(_pixelsToGo / 5, -most, most);
        _pixelsToGo -= way;
        if (_world.Input.CapturesMouse)
            _world.Input.Feed.MoveMouseBy(Vector2.UnitX * way);
    }

    private void Glance()
    {
        if (battle.OwnVehicle is not { } own)
        {
            _world.Input.Feed.Tap(Key.Enter);
            return;
        }

        if (!battle.State.GameStarted || !_world.Input.IsHeld(Key.W) || own.Velocity.Length() > 1)
            _lastMoved = Now;
        if (Now - _lastMoved > StuckAfter)
            _backsUntil = Now + BackingSeconds;

        // An enemy is noticed at one glance, and attacked at the next.
        var enemy = battle.Enemies.Where(other => Sees(own, other)).MinBy(other => MathF.Abs(AngleTo(other.CenterPosition)));
        if (enemy != null && _noticed != null)
            Fight(own, enemy);
        else
            Drive(own);
        _noticed = enemy;
    }

    private void Fight(VehicleController own, VehicleController enemy)
    {
        float angle = AngleTo(enemy.CenterPosition);
        Turn(angle + AimError * (2 * _chance.NextSingle() - 1));
        bool isFar = Vector3.Distance(own.CenterPosition, enemy.CenterPosition) > CloseEnough;
        Hold(isFar ? Key.W : null, fires: MathF.Abs(angle) < TriggerAngle);
    }

    private void Drive(VehicleController own)
    {
        var goal = _points.CheckPointsData
            .MinBy(point => (_pointsOnOtherFloors.Contains(point), point.OwnerTeamIndex == own.TeamIndex, WayTo(point).Length()))!;
        if (WayTo(goal).Length() < goal.Radius / 2)
        {
            if (MathF.Abs(goal.View.Transform.Position.Y - own.CenterPosition.Y) > StoreyHeight)
                _pointsOnOtherFloors.Add(goal);
            Turn(30);
            Hold(pedal: null, fires: false);
            return;
        }

        var straight = WayTo(goal).Normalized();
        var ways = Detours.Select(detour => Quaternion.Yaw(detour).Rotate(straight));
        Turn(Vector3.SignedAngle(_view.LookDirection.Flat(), ways.FirstOrDefault(way => IsFree(own, way), -straight), Vector3.UnitY));
        Hold(Key.W, fires: false);

        Vector3 WayTo(ControlPointData point) => (point.View.Transform.Position - own.CenterPosition).Flat();
    }

    private bool Sees(VehicleController own, VehicleController other) =>
        Vector3.Distance(own.CenterPosition, other.CenterPosition) < FightingRange
        && battle.Game.Get<MainCamera>().Camera?.WorldToViewport(other.FocusPosition) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }
        && IsClear(own.FocusPivot.Position, other.FocusPosition);

    private bool IsFree(VehicleController own, Vector3 way)
    {
        Vector3 start = own.FocusPosition, flank = Vector3.Cross(Vector3.UnitY, way) * 1.5f, end = start + way * Foresight;
        return IsClear(start, end) && IsClear(start + flank, end + flank) && IsClear(start - flank, end - flank);
    }

    private bool IsClear(Vector3 from, Vector3 to) => !_world.Physics.LineCast(from, to, Layers.Masks.DamageObstacle, out _);

    private float AngleTo(Vector3 place) =>
        Vector3.SignedAngle(_view.LookDirection.Flat(), (place - _view.Transform.Position).Flat(), Vector3.UnitY);

    private void Turn(float degrees) => _pixelsToGo = degrees * PixelsPerDegree;

    private void Hold(Key? pedal, bool fires)
    {
        if (pedal != null && Now < _backsUntil)
            pedal = Key.S;
        battle.Game.Hold(Key.W, pedal == Key.W);
        battle.Game.Hold(Key.S, pedal == Key.S);
        battle.Game.Hold(Key.MouseLeft, fires);
    }
}
