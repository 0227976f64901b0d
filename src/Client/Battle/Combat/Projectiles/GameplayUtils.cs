using Brakmoor.Client.Battle.Combat;
using Gameplay.Abilities;

namespace QV.Gameplay.Weapons;

/// <summary>Physics casts that ignore the shooter and its shield.</summary>
public static class GameplayUtils
{
    /// <summary>How far inside its owner a cast resumes; casts ignore the collider they start in.</summary>
    private const float SkinDepth = 0.01f;

    extension(PhysicsWorld physics)
    {
        /// <param name="damageable">The owner of the collider that was hit, if any.</param>
        public bool RaycastIgnoreOwner(Ray ray, out CastHit hit, float distance, int mask, IDamageable? owner, out IDamageable? damageable)
        {
            for (float passed = 0; physics.RayCast(ray.At(passed), ray.Direction, distance - passed, mask, out hit); passed += SkinDepth)
            {
                passed += hit.Distance;
                damageable = hit.Collider.SceneObject.GetAbove<IDamageable>();
                if (owner != null && IsPartOf(owner, damageable))
                    continue;

                hit = hit with { Distance = passed };
                return true;
            }

            damageable = null;
            return false;
        }

        public bool LinecastIgnoreOwner(
            Vector3 from, Vector3 to, out CastHit hit, int mask, IDamageable? owner, out IDamageable? damageable) =>
            physics.RaycastIgnoreOwner(new Ray(from, to - from), out hit, Vector3.Distance(from, to), mask, owner, out damageable);

        /// <summary>Returns the first point that would stop a shot, or the point at the full distance.</summary>
        public Vector3 FindEndOfRay(Ray ray, float distance, IDamageable? owner) =>
            physics.RaycastIgnoreOwner(ray, out var hit, distance, Layers.Masks.ProjectileObstacle, owner, out _)
                ? hit.Point
                : ray.At(distance);
    }

    private static bool IsPartOf(IDamageable owner, IDamageable? damageable) =>
        damageable == owner || (damageable is ShieldAbilityView && damageable.OwnerUserId == owner.OwnerUserId);
}
