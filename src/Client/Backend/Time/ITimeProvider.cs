namespace MorvelLib.ServerClientUtils;

/// <summary>Tells the time, in UTC. Registered once the player has logged in.</summary>
public interface ITimeProvider
{
    DateTime Now { get; }
}
