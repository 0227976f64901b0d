namespace Brakmoor.Client.App;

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
