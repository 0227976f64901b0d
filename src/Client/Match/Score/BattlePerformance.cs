namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>A player's share of the enemies' total health and of the points limit; either may exceed 1.</summary>
public sealed record BattlePerformance(float DamageDealtPortion, float PointCapturePortion, bool IsAlive);
