/*
 * Turns the shares of damage and capture into two marks, adds a fifth of the lesser to the
 * greater, and raises the sum by a fifth for a winner who is still alive.
 */
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Match;

/// <summary>Scores a battle from 0 to 1. Either fighting or capturing alone can earn the full score.</summary>
public static class PerformanceScore
{
    private const float DamageForHalfMark = 0.2f;
    private const float CaptureForHalfMark = 0.1f;
    private const float WeightOfLesserMark = 0.2f;
    private const float SurvivingWinnerCoefficient = 1.2f;

    public static float Of(BattlePerformance performance, bool isVictory)
    {
        // A damage share of 0.45 gives 0.5 + 0.5 * 0.5 = 0.75, and a capture share of 0.1 gives
        // 0.5. Together they score 0.75 + 0.2 * 0.5 = 0.85; a surviving winner gets 1.02, which is
        // clamped to 1.
        float fight = Mark(performance.DamageDealtPortion, DamageForHalfMark);
        EngineLog.Info($"performance.DamageDealtPortion {performance.DamageDealtPortion} fightPerformance {fight}");

        float capture = Mark(performance.PointCapturePortion, CaptureForHalfMark);
        EngineLog.Info($"performance.PointCapturePortion {performance.PointCapturePortion} capturePerformance {capture}");

        float winCoefficient = isVictory && performance.IsAlive ? SurvivingWinnerCoefficient : 1;
        EngineLog.Info($"isVictory {isVictory} isAlive {performance.IsAlive} winCoefficient {winCoefficient}");

        float score = (Math.Max(fight, capture) + WeightOfLesserMark * Math.Min(fight, capture)) * winCoefficient;
        EngineLog.Info($"battlePerformance {score} (clamped after it)");
        return MathX.Clamp(score, 0, 1);
    }

    /// <summary>Rises quickly to 0.5, then needs a further share of 0.5 to reach 1.</summary>
    private static float Mark(float share, float shareForHalfMark) => share <= shareForHalfMark
        ? 0.5f * MathX.Clamp(share / shareForHalfMark, 0, 1)
        : 0.5f + 0.5f * Math.Min((share - shareForHalfMark) * 2, 1);
}
