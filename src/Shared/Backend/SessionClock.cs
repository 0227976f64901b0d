namespace Brakmoor.Shared.Backend;

/// <summary>The clock of a session's rule engines. It stands still at the login, so the game and the backend read the same time.</summary>
public sealed class SessionClock(long loginTicks) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => new(loginTicks, TimeSpan.Zero);
}
