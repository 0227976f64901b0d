namespace MorvelLib.MatchmakerShared;

/// <summary>Lets a host answer the matchmaker later, when it knows whether the room exists.</summary>
public sealed class JoinMatchPromise<TMatch>(TMatch match, MatchmakerMessageProcessor processor) where TMatch : IMatch
{
    public TMatch Match => match;

    public bool Answered { get; private set; }

    /// <summary>Sends the answer, once. Returns whether it was written to a stream.</summary>
    public bool TryAnswer(bool accept)
    {
        if (Answered)
            return false;

        Answered = true;
        return processor.SendMessage(new ClientHostMatchAccepted { MatchId = match.Id, Acceptance = accept }) > 0;
    }
}
