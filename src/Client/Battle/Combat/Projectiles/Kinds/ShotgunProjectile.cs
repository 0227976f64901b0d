/*
 * Resolves a whole cone in one step: it casts all pellets, counts them per target, and reports the
 * damage in a single hit. The flight time is worked out afterwards from the nearest target, so the
 * targets share one landing time. Both collections are kept between shots to be reused, and the
 * pellet counts must be empty when casting starts.
 */
using System.Runtime.InteropServices;
using Brakmoor.Client.Battle.Combat;

namespace QV.Gameplay.Weapons;

/// <summary>A cone of pellets or fire. Each target takes damage in proportion to the pellets that hit it.</summary>
public sealed class ShotgunProjectile : NetworkProjectile
{
    private readonly Dictionary<IDamageable, int> _PelletDict = [];
    private readonly List<ProjectileDamageInfo> _damage = [];

    [Template($"{Folder}/{nameof(ShotgunProjectile)}")]
    public ShotgunProjectile() { }

    public override float SimulationOffset => 10;
    public override float MaxDeltaTime => 10;

    private static IReadOnlyList<Vector2> Pattern => ShotgunDistributionConfig.Instance.Points;

    public override void Simulate(float dt)
    {
        if (!ShouldCheckHit)
            return;

        var impact = CastPellets((ShotgunProjectileInitialData)InitData);
        if (_PelletDict.Count == 0)
        {
            // Without a target the shot counts as having flown its full lifetime, even if a pellet
            // struck the ground.
            AccumulatedLifetime = LifeTime;
            OnHitDetected([], impact);
            return;
        }

        _damage.Clear();
        float nearest = float.MaxValue;
        foreach (var (target, pellets) in _PelletDict)
        {
            // With twelve pellets in the pattern, six on a target deal half the damage. No offset
            // is given, as the pellets have no common hit point.
            _damage.Add(new ProjectileDamageInfo(Damage.ChangeAmount(Damage.Amount * pellets / Pattern.Count), target, null));
            nearest = MathF.Min(nearest, Vector3.Distance(InitData.Position, target.DamageablePosition));
        }

        _PelletDict.Clear();
        AccumulatedLifetime = nearest / InitData.ProjectileSpeed;
        OnHitDetected(CollectionsMarshal.AsSpan(_damage), impact);
    }

    /// <summary>Counts the pellets on each target.</summary>
    /// <returns>The first impact on a target, or else the first impact on anything.</returns>
    private Impact? CastPellets(ShotgunProjectileInitialData cone)
    {
        // Half the spread angle gives the cone's half-width at one metre: a spread of 90 degrees
        // gives tan(45) = 1.
        var opening = new Vector3(MathF.Tan(cone.SpreadX / 2 * MathX.Deg2Rad), MathF.Tan(cone.SpreadY / 2 * MathX.Deg2Rad), 1);
        var roll = Quaternion.AngleAxis(World.Random.Range(0, 360f), Vector3.UnitZ);
        Impact? onTarget = null, onAnything = null;
        for (int i = 0; i < Pattern.Count; i++)
        {
            // The pattern is rolled before it is stretched, so a wide, flat cone keeps its shape
            // at any roll. The range is measured along the axis, so outer pellets reach slightly
            // farther.
            var end = cone.Position + cone.Rotation.Rotate(roll.Rotate(new Vector3(Pattern[i], 1)) * opening) * cone.MaxShootRange;
            if (!Cast(cone.Position, end, out var hit, out var target))
                continue;

            // Keeps the first hit in the order of the pattern, which need not be the nearest one.
            onAnything ??= new Impact(hit);
            if (target == null)
                continue;

            onTarget ??= new Impact(hit);
            _PelletDict[target] = _PelletDict.GetValueOrDefault(target) + 1;
        }
        return onTarget ?? onAnything;
    }
}
