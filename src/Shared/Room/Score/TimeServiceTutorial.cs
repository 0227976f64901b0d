namespace TarvexPlugin.Services;

/// <summary>The time of a tutorial match: it stands still until the client says that the lesson is over.</summary>
public sealed class TimeServiceTutorial : TimeServiceBase
{
    public void StartGameTimeoutTimer() => StartGameTime();
}
