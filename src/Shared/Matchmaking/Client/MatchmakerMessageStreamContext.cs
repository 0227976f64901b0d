namespace MorvelLib.MatchmakerShared;

/// <summary>A connection of a message processor, with an id that is unique in the process.</summary>
public sealed class MatchmakerMessageStreamContext(MatchmakerMessageStream stream)
{
    private static long _lastId;

    public MatchmakerMessageStream Stream => stream;

    public long Id { get; } = Interlocked.Increment(ref _lastId);
}
