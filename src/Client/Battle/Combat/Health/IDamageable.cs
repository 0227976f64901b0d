namespace Brakmoor.Client.Battle.Combat;

/// <summary>Something in a battle that has health: a vehicle, a shield, a thing on the map.</summary>
public interface IDamageable
{
    /// <summary>The approved health minus the hits predicted since.</summary>
    float HealthRaw { get; set; }

    /// <summary>When a local hit last changed the raw health, in milliseconds of the room's time.</summary>
    int LastHealthRawChangeTimestamp { get; set; }

    /// <summary>The health that the room last reported.</summary>
    float HealthApproved { get; set; }

    float MaxHealth { get; set; }

    /// <summary>The highest health that healing may restore.</summary>
    float HealCap { get; set; }

    string? OwnerUserId { get; set; }
    string Id { get; set; }

    /// <summary>The point from which hits on it are measured.</summary>
    Vector3 DamageablePosition { get; }

    /// <summary>Null once it is destroyed.</summary>
    Transform? Transform { get; }

    Vector3 Velocity { get; }

    void InitializeDamageable(string id, string? ownerUserId, float maxHealth);
}
