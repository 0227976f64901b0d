namespace Brakmoor.Client.Tests.App;

/// <summary>A task whose step throws.</summary>
internal sealed class FailingTask : AutoCompletedTask
{
    protected override void AutoCompletedRun() => throw new InvalidOperationException("It broke.");
}
