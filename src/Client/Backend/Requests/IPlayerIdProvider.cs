namespace MorvelLib.ServerClientUtils;

/// <summary>Registered once the player has logged in.</summary>
public interface IPlayerIdProvider
{
    Guid PlayerId { get; }
}
