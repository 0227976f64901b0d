using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Battle.Combat;

/// <summary>One vehicle with one weapon, and a target that stands across its line of fire.</summary>
public abstract class WeaponTest : FieldTest
{
    protected WeaponTest() => Hits = Listen<ApplyDamageRawSignal>();

    protected List<ApplyDamageRawSignal> Hits { get; }
    protected VehicleController Shooter { get; private set; } = null!;
    protected VehicleController Target { get; private set; } = null!;
    protected ProjectileProcessor Projectiles => Container.Require<ProjectileProcessor>();
    protected List<ProjectileStatus> Statuses => [.. Sent.OfType<SetProjectileStatus>().Select(message => message.ProjectileStatus!)];

    /// <summary>The vehicle is at the origin, with the target in focus and in its sights.</summary>
    protected Weapon Arm(string weaponId, float distance = 10, string shooter = Enemy, string target = Ally)
    {
        RecordOf(shooter).Weapons = [new WeaponData { WeaponId = weaponId, Tier = 1, UpgradeLevel = 1 }];
        Target = Enter(target, new(0, 0, distance), heading: 90);
        Target.HealthRaw = Target.HealthApproved = Target.MaxHealth = float.MaxValue;
        Shooter = Enter(shooter);
        Shooter.SceneObject.Get<PlayerController>()?.IsEnabled = false;
        Shooter.FocusController!.SetProcessorType<TutorialBotFocusProcessor>().SetTarget(Target);
        World.Run(0.5f);
        AimAt(Target.FocusPosition);
        return Shooter.WeaponsController!.Weapons[0];
    }

    protected void AimAt(Vector3 point)
    {
        Shooter.WeaponPlatform!.SetTargetLookDirection(point - Shooter.FocusPivot.Position);
        World.Run(0.5f);
    }

    protected void FireOnce(Weapon weapon) => FireUntil(weapon, weapon.RemainingProjectiles - 1);

    protected void FireUntil(Weapon weapon, int remaining)
    {
        weapon.SetShooting(true);
        RunUntil(() => weapon.RemainingProjectiles == remaining);
        weapon.SetShooting(false);
    }

    /// <returns>The seconds that it took.</returns>
    protected float RunUntil(Func<bool> condition)
    {
        double start = World.Clock.Now;
        while (!condition())
        {
            Assert.True(World.Clock.Now - start < 30, "It did not happen.");
            Step();
        }
        return (float)(World.Clock.Now - start);
    }

    protected string[] Playing<T>() where T : VisualEffect => [.. World.FindAll<T>().Select(effect => effect.SceneObject.Name)];
}
