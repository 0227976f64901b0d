namespace Brakmoor.Playground.RealGame;

/// <summary>The game did not do what a player expects of it.</summary>
internal sealed class PlayException(string message) : Exception(message);
