namespace Gameplay.Abilities;

/// <summary>The timers of one of the local player's abilities, in seconds.</summary>
internal sealed class AbilityStatus(string abilityId)
{
    public string AbilityId => abilityId;
    public bool InUse { get; set; }
    public float DurationValue { get; set; }
    public float CooldownValue { get; set; }

    /// <summary>Whether a snapshot has shown the current use as active.</summary>
    public bool IsConfirmed { get; set; }

    /// <summary>While above 0, snapshots may predate the current use and are not believed.</summary>
    public float ConfirmationWait { get; set; }
}
