using GameServerProtocol.Sources.Data;

namespace QV.Gameplay.Weapons;

/// <summary>Turns the damage of a hit into the records that travel through the room, and back.</summary>
internal sealed class DamageRecords(MatchDataIdConverter ids, HealthService damageables, PhysicsWorld physics)
{
    /// <summary>From this far outside a vehicle, the point of a hit is looked for again.</summary>
    private const float SearchRadius = 5;

    public void ExtractDamageData(ProjectileDamageDescriptor? hit, List<DamageInfoData> records)
    {
        records.Clear();
        if (hit is not var (instigatorId, infos))
            return;

        foreach (var info in infos)
        {
            records.Add(new DamageInfoData
            {
                DamageAmount = info.Damage.Amount,
                DamageableId = ids.GetDamageableIntId(info.DamageableTarget.Id),
                InstigatorId = ids.GetDamageableIntId(instigatorId),
                DamagePositionOffset = info.NormilizedDamagePositionOffset is { } way ? NetworkUtils.EncodeNormalizedVector(way) : null,
            });
        }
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

    private Vector3 GetDamageOffsetPosition(Vector3 direction, IDamageable target)
    {
        Vector3 centre = target.DamageablePosition, reach = direction * SearchRadius;
        return physics.LineCast(centre + reach, centre - reach, Layers.Masks.Vehicle, out var hit) ? hit.Point - centre : Vector3.Zero;
    }
}
