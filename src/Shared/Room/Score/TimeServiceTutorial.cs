namespace TarvexPlugin.Services;

/// <summary>The time of a tutorial match: it is paused until the client reports that the lesson is over.</summary>
public sealed class TimeServiceTutorial : TimeServiceBase
{
    public void StartGameTimeoutTimer() => StartGameTime();
}
