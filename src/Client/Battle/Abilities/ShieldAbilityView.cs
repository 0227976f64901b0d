using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Render.Effects;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Gameplay.Abilities;

/// <summary>The shield in the world: a ball that follows its vehicle, stops shots and has health of its own.</summary>
public sealed class ShieldAbilityView(ShieldAbilityVFXController vfxController, SphereCollider collider, RigidBody rigidbody)
    : Component, IDamageable
{
    public const string TemplatePath = $"{Path.AbilityResourceRootPath}/{AbilityTypes.Shield}/{AbilityTypes.Shield}";

    /// <summary>Long enough for the hide animation (s).</summary>
    private const float DestroyDelay = 1;

    /// <summary>The player looks through their own shield.</summary>
    private const float OwnOpacity = 0.45f;

    private VehicleController? _vehicle;

    public float HealthRaw { get; set; }
    public int LastHealthRawChangeTimestamp { get; set; }
    public float HealthApproved { get; set; }
    public float MaxHealth { get; set; }
    public float HealCap { get; set; }
    public string? OwnerUserId { get; set; }
    public string Id { get; set; } = "";
    public Vector3 DamageablePosition { get; private set; }
    public Vector3 Velocity => _vehicle.IfAlive()?.Velocity ?? Vector3.Zero;

    /// <summary>From the shield's centre to the vehicle's origin.</summary>
    public Vector3 Offset { get; private set; }

    public float Radius { get; private set; }

    /// <summary>Whether it belongs to the local player's team.</summary>
    public bool IsAllied { get; private set; }

    Transform? IDamageable.Transform => IsDestroyed ? null : Transform;

    public void InitializeDamageable(string id, string? ownerUserId, float maxHealth)
    {
        Id = id;
        OwnerUserId = ownerUserId;
        MaxHealth = HealCap = HealthRaw = HealthApproved = maxHealth;
    }

    /// <summary>Raises the shield around a vehicle. Set its scale first.</summary>
    public void Enclose(VehicleController vehicle, Vector3 offset, bool isAllied)
    {
        _vehicle = vehicle;
        Offset = offset;
        Radius = collider.Radius * Transform.LocalScale.X;
        IsAllied = isAllied;
        FollowVehicle();
        var team = isAllied ? Hue.OwnTeam : Hue.OtherTeam;
        vfxController.Tint = vehicle.IsLocalPlayerVehicle ? team.Fade(OwnOpacity) : team;
        vfxController.Show();
    }

    public void ShowHit() => vfxController.Flash();

    /// <summary>Stops blocking shots at once, and destroys the shield when it has faded.</summary>
    public void Collapse()
    {
        vfxController.Hide();
        collider.IsEnabled = false;
        CallLater(DestroyDelay, SceneObject.Destroy);
    }

    protected override void OnUpdate() => FollowVehicle();

    private void FollowVehicle()
    {
        if (_vehicle.IfAlive() is not { } vehicle)
            return;

        DamageablePosition = vehicle.CenterPosition - Offset;
        rigidbody.Teleport(DamageablePosition, Quaternion.Identity);
    }
}
