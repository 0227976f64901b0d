namespace Brakmoor.Client.Core;

/// <summary>The scenes of the game.</summary>
public enum SceneType : byte
{
    Loading = 0,
    Menu = 1,
    Matchmaking = 2,
    LumberMill = 3,
    GhostTown = 4,
    Carrier = 5,
    Snowstorm = 6,
    Tutorial1 = 7,
    Forest = 8,
}

/// <summary>Classifies scenes.</summary>
public static class SceneTypeExtensions
{
    /// <summary>The scripted first battle does not count as one.</summary>
    public static bool IsBattleMap(this SceneType scene) =>
        scene is SceneType.LumberMill or SceneType.GhostTown or SceneType.Carrier or SceneType.Snowstorm or SceneType.Forest;
}
