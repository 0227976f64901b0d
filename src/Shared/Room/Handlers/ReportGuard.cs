using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs.Scene;
using GameServerProtocol.Sources.Logger;
using TarvexPlugin.Services.Conversion;
using TarvexPlugin.Services.MasterClientManagement;

namespace TarvexPlugin.MessageHandlers;

/// <summary>Validates client reports: the sender must control the subject, and the numbers must be valid.</summary>
/// <remarks>Damage amounts are trusted: the room knows no weapons and no positions.</remarks>
public sealed class ReportGuard
{
    // Every projectile is passed on to all clients and waits in the room for its hit, so its size and its wait are bounded.
    private const int MaxDamageRecords = 256;
    private const int MaxAttachedBytes = 256;
    private const int MaxFlightMs = 30_000;
    private const int MaxSceneObjects = 1024;

    // The clock wraps, so a very old timestamp would soon read as the future, and its hit would wait for weeks.
    private const int MaxAgeMs = 1 << 30;

    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;
    [Dependency] private readonly MasterClientService _MasterClientService = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;
    [Dependency] private readonly ILogger _Logger = null!;

    private readonly HashSet<(Type Kind, int ActorNr)> _refused = [];

    private MatchDataIdConverter Ids => _MatchDataConversionService.IdConverter;

    /// <summary>A sender's first refusal of each kind is logged as a warning: honest clients cause some when the master changes.</summary>
    public bool Accepts(GameMessage message, MessageHeader sender)
    {
        bool isBelievable = IsBelievable(message, sender.UserId);
        if (!isBelievable && _refused.Add((message.GetType(), sender.ActorNr)))
            _Logger.LogWarning($"{message.GetType().Name} refused from {sender}");

        return isBelievable;
    }

    private bool IsBelievable(GameMessage message, string senderId) => message switch
    {
        AbilityUsed use => Controls(senderId, Ids.FindAbilityOwner(use.AbilityId)) && use.DamageableHPMultiplier >= 0,
        DisableAbility disable => Controls(senderId, Ids.FindAbilityOwner(disable.AbilityId)),
        PassiveAbilityUpdated effect => Controls(senderId, Ids.FindVehicleOwner(effect.VehicleId)),
        HealDamageable heal => Controls(senderId, Ids.FindDamageableOwner(heal.DamageableId)) && IsAmount(heal.HealAmount),
        DamageDamageable { DamageInfos: { } damage } => IsOwnDamage(damage, senderId),
        SetProjectileStatus { ProjectileStatus: { } status } => IsOwnProjectile(status, senderId),
        CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig: { } scene } =>
            _MasterClientService.IsMaster(senderId) && IsSound(scene),
        _ => false,
    };

    private bool Controls(string senderId, string? ownerId) =>
        ownerId is not null && _MasterClientService.PlayerControlledBy(ownerId, senderId);

    private bool IsOwnProjectile(ProjectileStatus status, string senderId)
    {
        if (!Controls(senderId, Ids.FindWeaponOwner(status.SourceId)) || status.AttachedData?.Length > MaxAttachedBytes)
            return false;

        if (status.Damage is not { Count: > 0 } damage)
            return true;

        int flightMs = status.HitTimestamp.MillisecondsSince(_TimeProvider.GetTickCount());
        return flightMs is >= -MaxAgeMs and <= MaxFlightMs && IsOwnDamage(damage, senderId);
    }

    private bool IsOwnDamage(List<DamageInfoData> damage, string senderId)
    {
        if (damage.Count > MaxDamageRecords)
            return false;

        foreach (var hit in damage)
        {
            if (!IsOwnHit(hit, senderId))
                return false;
        }

        return true;
    }

    private bool IsOwnHit(DamageInfoData hit, string senderId) =>
        IsAmount(hit.DamageAmount) && Controls(senderId, Ids.FindVehicleOwner(hit.InstigatorId));

    private static bool IsAmount(float amount) => float.IsFinite(amount) && amount >= 0;

    private bool IsSound(CheckpointsModeSceneConfig scene)
    {
        var groups = scene.SpawnpointsSceneConfig?.Groups ?? [];
        var objects = scene.DestructableObjectsConfig?.DestructableObjects ?? [];
        var objectIds = new HashSet<string>();
        return _MatchData.PlayersData.All(player => groups.Exists(group => group?.DefaultTeam == player.TeamIndex))
            && groups.TrueForAll(group => group is not null)
            && objects.Count <= MaxSceneObjects
            && objects.TrueForAll(item => item?.Id is { } id && IsAmount(item.Health) && objectIds.Add(id) && !IsPlayersOwn(id));
    }

    private bool IsPlayersOwn(string damageableId) =>
        Ids.FindDamageableIntId(damageableId) is { } id && Ids.FindDamageableOwner(id) is not null;
}
