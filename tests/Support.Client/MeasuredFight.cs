using System.Diagnostics;
using Brakmoor.Client.Render.Cameras;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Testing;

/// <summary>
/// The cost of one frame: wall time, time without drawing, processor time of all cores, and the main thread's allocations.
/// </summary>
public readonly record struct FrameCost(double Milliseconds, double OwnMilliseconds, double WorkMilliseconds, long Bytes);

public enum FightKind
{
    /// <summary>Everybody has one vehicle, as in the lowest league.</summary>
    OneLife,

    /// <summary>Destroyed bots respawn in another vehicle, twice.</summary>
    ThreeLives,

    /// <summary>Nobody is destroyed, so that all twelve fire without a pause.</summary>
    Brawl,

    /// <summary>A brawl in which everybody has passive abilities and uses all three active ones.</summary>
    Abilities,
}

/// <summary>
/// A battle of twelve whose frames are measured. Its player cannot be destroyed, and drives at the nearest enemy, firing.
/// </summary>
public sealed class MeasuredFight
{
    /// <summary>The longest frame that the game allows: the longer a frame, the more happens in it.</summary>
    public const float FrameLength = 1 / 30f;

    private const float LastingHealth = 1e6f, FightingDistance = 25, PixelsPerDegree = 2;
    private const int FewestVehicles = 8;

    /// <summary>The vehicles take turns, so that each starts an ability about every twelve seconds.</summary>
    private const int FramesBetweenAbilities = 30, AbilitySeconds = 6;

    private readonly RunningGame _game;
    private readonly RunningBattle _battle;
    private readonly FightKind _kind;

    public MeasuredFight(RunningGame game, int seed, FightKind kind, bool isDrawn = false, SceneType map = SceneType.LumberMill)
    {
        void Equip(MatchData match)
        {
            foreach (var player in match.PlayersData)
            {
                if (kind is FightKind.Brawl or FightKind.Abilities || !player.IsBot)
                    player.Vehicles.ForEach(vehicle => vehicle.MaxHealth = LastingHealth);
                else if (kind == FightKind.ThreeLives)
                    player.Vehicles = [.. Enumerable.Range(1, 3).Select(life => BattlePlan.Twin(player.Vehicles[0], life))];
            }

            if (kind == FightKind.Abilities)
                AbilityActions.EquipAllWithPassives(match);
        }

        _game = game;
        _kind = kind;
        _battle = RunningBattle.Enter(game, new BattlePlan { Map = map, Seed = seed, HasEvenStrength = true, Change = Equip });
        _game.Window?.IsDrawn = isDrawn;
        _battle.RunToStart();
    }

    private InputFeed Hands => _game.World.Input.Feed;

    /// <summary>Plays on for so long, or until the battle has ended or a third of its vehicles is gone.</summary>
    public List<FrameCost> Play(float seconds)
    {
        List<FrameCost> frames = [];
        while (frames.Count * FrameLength < seconds && _battle.Vehicles.Count >= FewestVehicles && !_battle.State.GameEnded)
        {
            if (_battle.OwnVehicle is { } own && _battle.Enemies is [_, ..] enemies)
                Attack(own, enemies);
            if (_kind == FightKind.Abilities)
                UseAbilities(frames.Count);

            frames.Add(MeasureFrame());
        }

        return frames;
    }

    public void Leave()
    {
        Hands.Release(Key.W);
        Hands.Release(Key.MouseLeft);
        _game.Window?.IsDrawn = false;
        _battle.Leave();
    }

    private void Attack(VehicleController own, VehicleController[] enemies)
    {
        var camera = _game.Get<GameCameraBehaviour>();
        var target = enemies.Select(enemy => enemy.CenterPosition).MinBy(place => Vector3.Distance(own.CenterPosition, place));
        float turn = Vector3.SignedAngle(camera.LookDirection, (target - camera.Transform.Position).Flat(), Vector3.UnitY);
        Hands.MoveMouseBy(Vector2.UnitX * turn * PixelsPerDegree);
        _game.Hold(Key.W, Vector3.Distance(own.CenterPosition, target) > FightingDistance);
        _game.Hold(Key.MouseLeft, own.FocusController is { FocusedTargetVisible: true });
    }

    private void UseAbilities(int frame)
    {
        int turn = frame / FramesBetweenAbilities;
        var vehicle = _battle.Vehicles[turn % _battle.Vehicles.Count];
        var (ability, key) = AbilityActions.Slots[(turn + turn / _battle.Vehicles.Count) % AbilityActions.Slots.Count];
        bool isDue = frame % FramesBetweenAbilities == 0;
        if (vehicle.IsLocalPlayerVehicle)
            _game.Hold(key, isDue);
        else if (isDue)
            _game.UseRemotely(vehicle, ability, AbilitySeconds);
    }

    private FrameCost MeasureFrame()
    {
        var work = Environment.CpuUsage.TotalTime;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        _game.Frame(FrameLength);
        var time = Stopwatch.GetElapsedTime(start);
        return new FrameCost(
            time.TotalMilliseconds,
            (time - (_game.Window?.DrawingTime ?? TimeSpan.Zero)).TotalMilliseconds,
            (Environment.CpuUsage.TotalTime - work).TotalMilliseconds,
            GC.GetAllocatedBytesForCurrentThread() - allocated);
    }
}
