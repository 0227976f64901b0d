/*
 * Gives tests short calls for making players act in a hosted room and for reading what came of it.
 * Hit, Shot and Shield only build data, so nothing happens until the caller sends it, whereas
 * Damage, Kill, Enter and Exit send a message in the player's name at once. The reading methods
 * look into the room's State and expect the snapshot part they touch to be there.
 */
using Brakmoor.Testing.Room;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Shared.Tests.Room;

/// <summary>Shorthands for what tests make players do, and for what they ask of the room.</summary>
internal static class RoomActions
{
    public static DamageInfoData Hit(this HostedRoom room, int attacker, int target, float amount) =>
        new() { InstigatorId = room.Vehicle(attacker), DamageableId = target, DamageAmount = amount };

    public static void Damage(this HostedRoom room, int attacker, int target, float amount) =>
        room.Send(attacker, new DamageDamageable { DamageInfos = [room.Hit(attacker, target, amount)] });

    /// <summary>
    /// No finite health is larger than float.MaxValue, so the caller need not know how much is
    /// left. The life picks which of the victim's vehicles is hit.
    /// </summary>
    public static void Kill(this HostedRoom room, int attacker, int victim, int life = 0) =>
        room.Damage(attacker, room.Vehicle(victim, life), float.MaxValue);

    /// <summary>
    /// The hit is stamped flightMs after the room's present time, and unchecked lets that sum wrap
    /// instead of throwing.
    /// </summary>
    public static SetProjectileStatus Shot(this HostedRoom room, int shooter, int flightMs, params DamageInfoData[] damage) => new()
    {
        ProjectileStatus = new()
        {
            SourceId = MatchDataIdConverter.ConstructWeaponId(shooter, 0, 0),
            HitTimestamp = unchecked(room.Time.Now + flightMs),
            Damage = [.. damage],
        },
    };

    /// <summary>
    /// A positive agoMs dates the shield back: with agoMs 300 and durationMs 1000, 700 ms of it
    /// remain now.
    /// </summary>
    public static AbilityUsed Shield(this HostedRoom room, int player, int durationMs = 1000, int percent = 100, int agoMs = 0) => new()
    {
        AbilityId = MatchDataIdConverter.ConstructAbilityId(player, 0, 0),
        Duration = durationMs,
        Timestamp = room.Time.Now - agoMs,
        DamageableHPMultiplier = percent,
    };

    public static void Enter(this HostedRoom room, int player, byte checkpoint = 0) =>
        room.Send(player, new VehicleCheckpointEnter { PlayerByteId = (byte)player, CheckpointId = checkpoint });

    public static void Exit(this HostedRoom room, int player, byte? checkpoint = 0) =>
        room.Send(player, new VehicleCheckpointExit { PlayerByteId = (byte)player, CheckpointId = checkpoint });

    /// <summary>
    /// Single throws if the id is missing or occurs twice, so a wrong id fails here and not as a
    /// null health.
    /// </summary>
    public static DamageableSnapshot Damageable(this HostedRoom room, int id) =>
        room.State.DamageablesSnapshots!.Single(item => item.Id == id);

    public static float? Health(this HostedRoom room, int id) => room.Damageable(id).HealthAmount;

    public static float?[] Points(this HostedRoom room) => [.. room.State.TeamPointsSnapshots!.Select(team => team.Points)];

    public static (GameEndReason?, int?) End(this HostedRoom room) =>
        (room.State.GameStateSnapshot!.GameEndReason, room.State.GameStateSnapshot!.WinnerTeamIndex);

    public static List<SpawnableSnapshot> Spawned(this HostedRoom room) =>
        room.State.SpawnableSnapshots!.FindAll(item => item.Spawned == true);

    public static string Hex(this CheckpointsModeSnapshot snapshot) => Convert.ToHexString(RecordSerializer.Serialize(snapshot));
}
