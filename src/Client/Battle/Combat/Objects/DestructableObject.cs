namespace Brakmoor.Client.Battle.Combat;

/// <summary>
/// An object on the map that weapons can damage. The room keeps its health; it has no owner. For props that only break for the eye,
/// see <see cref="Destructibles.DestructableObject"/>.
/// </summary>
public sealed class DestructableObject : Component, IDamageable
{
    public float HealthRaw { get; set; }
    public int LastHealthRawChangeTimestamp { get; set; }
    public float HealthApproved { get; set; }
    public float MaxHealth { get; set; }
    public float HealCap { get; set; }
    public string? OwnerUserId { get; set; }
    public string Id { get; set; } = "";
    public Vector3 DamageablePosition { get; private set; }
    public Vector3 Velocity => Vector3.Zero;

    Transform? IDamageable.Transform => this.IfAlive()?.Transform;

    public void InitializeDamageable(string id, string? ownerUserId, float maxHealth)
    {
        Id = id;
        OwnerUserId = ownerUserId;
        HealthRaw = HealthApproved = MaxHealth = HealCap = maxHealth;
    }

    protected override void OnCreated() => DamageablePosition = Transform.Position;

    protected override void OnUpdate() => DamageablePosition = Transform.Position;
}
