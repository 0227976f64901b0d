/*
 * Launches hitscan shots turned at random from the muzzle's direction; attachedData is ignored, so
 * each call draws its own scatter.
 */
namespace QV.Gameplay.Weapons;

/// <summary>Single bullets whose spread grows with the vehicle's speed.</summary>
public sealed class BulletWeapon : Weapon
{
    public override string ProjectileTemplateName => nameof(HitscanProjectile);

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData)
    {
        // Limits of 1 and 5 at a modifier of 0.5 give 1.5 to either side.
        float half = MathX.Lerp(MinSpread.Value, MaxSpread.Value, OwnerShooter.SpreadModifier) / 2;
        var scatter = new Vector3(World.Random.Range(-half, half), World.Random.Range(-half, half), 0);
        return Launch<ProjectileInitialData>(Quaternion.Euler(Muzzle.EulerAngles + scatter));
    }
}
