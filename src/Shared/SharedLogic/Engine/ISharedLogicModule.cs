namespace MorvelLib.SharedLogicBase;

/// <summary>One part of the player's rules with its saved state, as the engine sees it.</summary>
public interface ISharedLogicModule
{
    byte[] SerializedState { get; set; }

    /// <summary>A deep copy of the state.</summary>
    object RawState { get; }

    /// <summary>Modules with a higher number get their state, and are loaded, first.</summary>
    int MakeDefaultStatePriority { get; }

    /// <summary>Resets the state to that of a new player.</summary>
    void MakeDefaultState();
}
