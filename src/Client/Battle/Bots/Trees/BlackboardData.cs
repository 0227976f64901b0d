namespace Gameplay.AI.Tasks.Data;

/// <summary>A record on a blackboard. A new one is empty.</summary>
public abstract class BlackboardData;
