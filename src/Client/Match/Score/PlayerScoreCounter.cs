/*
 * Holds the running totals of one player's battle, which change only through the methods below.
 * PlayerScoreService calls them as signals arrive, and GameModeService hands the counter to the
 * end panel.
 */
namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>What one player has done in a battle.</summary>
public sealed class PlayerScoreCounter(int damage = 0, int kills = 0, int captures = 0)
{
    public float DamageDealt { get; private set; } = damage;
    public int KillCount { get; private set; } = kills;
    public int DeathCount { get; private set; }
    public int AssistCount { get; private set; }
    public int CapturesParticipated { get; private set; } = captures;

    /// <summary>The team's points that the room credits to this player.</summary>
    public int CapturePointsCollected { get; private set; }

    public bool ScoredFirstBlood { get; private set; }

    /// <summary>Kills with the current vehicle.</summary>
    public int CurrentStreak { get; private set; }

    public int BestStreak { get; private set; }

    public void DamageConfirmed(float amount) => DamageDealt += amount;

    public void KillConfirmed(bool firstBlood)
    {
        // Once set, the flag stays set through later kills that are not the first.
        ScoredFirstBlood |= firstBlood;
        CurrentStreak++;
        // Runs after the increment, so the present kill counts: a streak of 3 that becomes 4
        // raises a best of 3 to 4.
        BestStreak = Math.Max(BestStreak, CurrentStreak);
        KillCount++;
    }

    public void DeathConfirmed() => DeathCount++;

    public void ConfirmAssist() => AssistCount++;

    public void CheckpointCaptureConfirmed() => CapturesParticipated++;

    /// <summary>
    /// The streak ends with the next spawn and not with the death, so a kill confirmed in between
    /// still extends it.
    /// </summary>
    public void SpawnConfirmed() => CurrentStreak = 0;

    /// <summary>
    /// Replaces the value, since the room reports a total and not an increment.
    /// </summary>
    public void SetPointsCollected(int points) => CapturePointsCollected = points;
}
