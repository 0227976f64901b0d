namespace TarvexPlugin.Services;

/// <summary>The connection and loading state of one player.</summary>
public sealed class PlayerConnectionState(bool isBot)
{
    public bool IsBot => isBot;

    /// <summary>Has been in the room at some time.</summary>
    public bool Joined { get; set; }

    public bool Connected { get; set; }

    public bool Loaded { get; set; }

    /// <summary>The number of the first join; a host gives a returning player the same one.</summary>
    public int ActorNr { get; set; }
}
