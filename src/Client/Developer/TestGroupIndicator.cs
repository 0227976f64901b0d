/*
 * Reads the group once, when it starts, and shows B for the experiment group and A for everyone
 * else.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Developer;

/// <summary>Shows the player's group of the A/B test.</summary>
public sealed class TestGroupIndicator() : Text(TextStyles.Note)
{
    [Dependency] private readonly ABTestService _TestService = null!;

    protected override void OnStart()
    {
        this.Inject();
        Value = _TestService.IsInExperimentGroup ? "Test:GroupB" : "Test:GroupA";
    }
}
