/*
 * Turns the damage of a landed shot into network records and rebuilds it on the receiving side.
 * Writing swaps string ids for integer ids and sends a hit point as a bare direction. Reading
 * finds the missing length again from the target's shape in the local physics world. The shooter's
 * id is repeated in each record, so the reader takes it from the first one.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;

namespace QV.Gameplay.Weapons;

/// <summary>Converts a hit's damage to and from its network records.</summary>
internal sealed class DamageRecords(MatchDataIdConverter ids, HealthService damageables, PhysicsWorld physics)
{
    /// <summary>A received hit point is recovered by casting from this far outside the target.</summary>
    private const float SearchRadius = 5;

    public void ExtractDamageData(ProjectileDamageDescriptor? hit, List<DamageInfoData> records)
    {
        // Cleared before the null check, so that a null hit leaves an empty list and not the
        // records of an earlier call.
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

    /// <summary>Skips targets unknown to this client. Returns null if none remain.</summary>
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

        // A non-empty result proves that there is a first record to read. An unknown shooter also
        // gives null, even if targets were found.
        return infos.Count > 0 && ids.FindVehicle(records[0].InstigatorId) is { } instigator
            ? new ProjectileDamageDescriptor(instigator.VehicleId, infos)
            : null;
    }

    private Vector3 GetDamageOffsetPosition(Vector3 direction, IDamageable target)
    {
        if (target is ShieldAbilityView shield)
            return direction * shield.Radius;

        // The cast runs inwards through the centre, so it meets the side that faces the direction
        // first. A miss gives a zero offset, which is the centre itself.
        Vector3 centre = target.DamageablePosition, reach = direction * SearchRadius;
        return physics.LineCast(centre + reach, centre - reach, Layers.Masks.Vehicle, out var hit) ? hit.Point - centre : Vector3.Zero;
    }
}
