namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>A player's share of the enemies' whole health and of the points that win; either may exceed 1.</summary>
public sealed record BattlePerformance(float DamageDealtPortion, float PointCapturePortion, bool IsAlive);
