using GameServerProtocol;
using GameServerProtocol.Sources.Data;

namespace QV.Gameplay.Weapons;

/// <summary>Turns the damage of a hit into the records that travel through the room, and back.</summary>
internal sealed class DamageRecords(MatchDataIdConverter ids, HealthService damageables, PhysicsWorld physics)
{
    /// <summary>From this far outside a vehicle, the point of a hit is looked for again.</summary>
    private const float SearchRadius = 5;

    private static readonly List<DamageInfoData> EmptyDamageInfo = [];

    public List<DamageInfoData> Write(ProjectileDamageDescriptor? hit)
    {
        if (hit is not var (instigatorId, infos))
            return EmptyDamageInfo;

        var records = new List<DamageInfoData>(infos.Count);
        for (int i = 0; i < infos.Count; i++)
        {
            records.Add(new DamageInfoData
            {
                DamageAmount = infos[i].Damage.Amount,
                DamageableId = ids.GetDamageableIntId(infos[i].DamageableTarget.Id),
                InstigatorId = ids.GetDamageableIntId(instigatorId),
                DamagePositionOffset = infos[i].NormilizedDamagePositionOffset is { } way ? NetworkUtils.EncodeNormalizedVector(way) : null,
            });
        }
        return records;
    }

    /// <summary>Targets that this client does not know are left out; none if nothing remains.</summary>
    public ProjectileDamageDescriptor? Read(List<DamageInfoData> records)
    {
        var infos = new List<ProjectileDamageInfo>(records.Count);
        foreach (var record in records)
        {
            if (damageables[record.DamageableId] is not { } target)
                continue;

            Vector3? offset = record.DamagePositionOffset is { } way
                ? GetDamageOffsetPosition(NetworkUtils.DecodeNormalizedVector(way), target)
                : null;
            infos.Add(new ProjectileDamageInfo(new DamageDescriptor(record.DamageAmount, IsCritical: false), target, offset));
        }

        return infos.Count > 0 && ids.FindVehicle(records[0].InstigatorId) is { } instigator
            ? new ProjectileDamageDescriptor(instigator.VehicleId, infos)
            : null;
    }

    private Vector3 GetDamageOffsetPosition(Vector3 direction, IDamageable target) =>
        physics.RayCast(target.DamageablePosition + direction * SearchRadius, -direction, 2 * SearchRadius, Layers.Masks.Vehicle, out var hit)
            ? hit.Point - target.DamageablePosition
            : Vector3.Zero;
}
