using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>The approved health of one thing that can be shot.</summary>
public sealed class DamageableHealthState(DamageableType type, string id, int shortId, float baseHealth, float healCap = 0)
{
    private static readonly DamageProcessor Arithmetic = new();

    private readonly float _BaseHealth = baseHealth;

    // Cached until something changes: most objects are not hit between two snapshots.
    private DamageableSnapshot? _snapshot;

    public DamageableType DamageableType => type;

    public string DamageableId => id;

    public int DamageableShortId => shortId;

    public string? OwnerId { get; init; }

    public byte? OwnerShortId { get; init; }

    /// <summary>The share of each damage that also lowers the heal cap.</summary>
    public float HealCapCoeff { get; init; }

    public float MaxHealth { get; private set; } = baseHealth;

    public float HealthAmount { get; private set; } = baseHealth;

    /// <summary>The highest health that heals may restore.</summary>
    public float HealCapAmount { get; private set; } = healCap;

    public bool Dead { get; private set; }

    /// <summary>The vehicle that dealt the last blow; -1 until there was one.</summary>
    public int KillerId { get; private set; } = -1;

    public DamageableSnapshot Snapshot => _snapshot ??= new DamageableSnapshot
    {
        HealthAmount = HealthAmount,
        Id = DamageableShortId,
        OwnerId = OwnerShortId,
        KillerId = Dead ? (byte)KillerId : null,
        HealCapAmount = HealCapAmount,
    };

    public void Damage(float amount)
    {
        HealthAmount = Arithmetic.CalculateDamage(amount, HealthAmount);
        HealCapAmount = Arithmetic.CalculateDamage(HealCapCoeff * amount, HealCapAmount);
        _snapshot = null;
    }

    public void Kill(int killerId)
    {
        Dead = true;
        KillerId = killerId;
        _snapshot = null;
    }

    /// <summary>Heals up to the cap. Health that is already above the cap is unchanged.</summary>
    public void Heal(float amount)
    {
        if (Dead)
            return;

        HealthAmount = MathF.Max(HealthAmount, Arithmetic.CalculateHeal(amount, HealthAmount, MathF.Min(HealCapAmount, MaxHealth)));
        _snapshot = null;
    }

    public void Reset(float scale)
    {
        Dead = false;
        HealthAmount = MaxHealth = _BaseHealth * scale;
        _snapshot = null;
    }

    public override string ToString() =>
        $"DamageableId: {DamageableShortId} OwnerId: {OwnerId} MaxHealth: {MaxHealth} HealthAmount: {HealthAmount} Dead: {Dead} "
        + $"DamageableType {DamageableType} DamageableShortId {DamageableShortId} DamageableId {DamageableId}";
}
