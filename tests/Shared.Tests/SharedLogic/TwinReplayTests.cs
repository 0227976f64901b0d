using MorvelLib.SharedLogic.Modules;
using S;
using Xunit.Sdk;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class TwinReplayTests
{
    [Fact]
    public void A_change_that_no_command_made_is_shown_with_its_module()
    {
        var twins = new TwinReplay(new TestPlayer()).Batch(player => player.Run(new AccountInfoModule_NewSessionStarted()));

        var failure = Assert.Throws<FailException>(() => twins.Batch(player => player.Module<RandomModule>().Random()));

        Assert.Contains(nameof(RandomModule), failure.Message);
    }
}
