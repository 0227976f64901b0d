namespace MorvelLib.SharedLogic.Modules;

/// <summary>A module that saves when the player's waits end.</summary>
internal interface ITimedModule
{
    /// <summary>Called when a session starts. Ends the waits that began while the clock was far ahead, and would never end.</summary>
    void EndImpossibleWaits();
}
