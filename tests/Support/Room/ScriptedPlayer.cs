using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Testing.Room;

/// <summary>A player who knows only its client's snapshots, spawns whenever it can, and otherwise follows its script.</summary>
public sealed class ScriptedPlayer(HostedRoom room, int index, Random random)
{
    private int _livesUsed;
    private int _projectiles;
    private int? _lastVehicle;

    public int Index => index;

    public int Team => index % 2;

    /// <summary>The compact id of the vehicle that it drives now.</summary>
    public int? Vehicle => InArena.FirstOrDefault(vehicle => vehicle.OwnerId == index)?.Id;

    public List<int> Enemies => [.. InArena.Where(vehicle => vehicle.OwnerId % 2 != Team).Select(vehicle => vehicle.Id ?? 0)];

    private HeadlessClient Client => room.Clients[index];

    private IEnumerable<SpawnableSnapshot> InArena => Client.View.SpawnableSnapshots?.Where(vehicle => vehicle.Spawned == true) ?? [];

    /// <summary>Chooses the first vehicle once the room has loaded, and the next one a moment after each death.</summary>
    public void KeepSpawning()
    {
        int? vehicle = Vehicle;
        bool wantsVehicle = _livesUsed == 0
            ? Client.View.GameStateSnapshot?.PlayersLoaded == true
            : _lastVehicle is not null && vehicle is null;
        _lastVehicle = vehicle;
        if (!wantsVehicle || _livesUsed == room.Plan.Lives)
            return;

        var selection = new PlayerSelectedVehicle { VehicleId = room.Vehicle(index, _livesUsed++) };
        room.Time.ScheduledAction(() => Client.Send(selection), random.Next(Math.Min(room.Plan.SpawnTimeoutMs, 4000)));
    }

    public void DriveTo(byte checkpoint)
    {
        Client.Send(new VehicleCheckpointExit { PlayerByteId = (byte)index });
        if (Vehicle is not null)
            Client.Send(new VehicleCheckpointEnter { PlayerByteId = (byte)index, CheckpointId = checkpoint });
    }

    /// <summary>Hits one of the enemies in the arena, if there is one and this player can shoot.</summary>
    public void Shoot(float damage, int flightMs = 150)
    {
        if (Vehicle is not { } vehicle || Enemies is not [_, ..] enemies)
            return;

        var hit = new DamageInfoData
        {
            DamageAmount = damage * (0.95f + 0.1f * random.NextSingle()),
            DamageableId = enemies[random.Next(enemies.Count)],
            InstigatorId = vehicle,
            DamagePositionOffset = (byte)random.Next(256),
        };
        var status = new ProjectileStatus
        {
            ProjectileId = _projectiles++,
            SourceId = MatchDataIdConverter.ConstructWeaponId(index, _livesUsed - 1, 0),
            FireTimestamp = room.Time.Now,
            HitTimestamp = room.Time.Now + flightMs,
            Damage = [hit],
        };
        Client.Send(new SetProjectileStatus { ProjectileStatus = status });
    }

    public void RaiseShield()
    {
        if (Vehicle is null)
            return;

        int shield = MatchDataIdConverter.ConstructAbilityId(index, _livesUsed - 1, 0);
        Client.Send(new AbilityUsed { AbilityId = shield, Duration = 4000, Timestamp = room.Time.Now, DamageableHPMultiplier = 100 });
    }
}
