using Brakmoor.Services.Backend;

namespace Brakmoor.Services.Tests.Backend;

public sealed class PlayerLockTests
{
    private readonly PlayerLocks _locks = new();
    private readonly Guid _player = Guid.NewGuid();

    private static CancellationToken TestEnd => TestContext.Current.CancellationToken;

    [Fact]
    public async System.Threading.Tasks.Task A_players_requests_take_turns_and_no_other_player_waits()
    {
        var first = await _locks.Enter(_player, TestEnd);
        for (int other = 0; other < 1000; other++)
            Assert.True(_locks.Enter(Guid.NewGuid(), TestEnd).IsCompletedSuccessfully);

        var second = _locks.Enter(_player, TestEnd);   // gives up after some seconds
        Assert.False(second.IsCompleted);
        first.Dispose();
        (await second).Dispose();
    }

    [Fact]
    public async System.Threading.Tasks.Task A_request_that_waits_too_long_gives_up_and_is_forgotten()
    {
        var stuck = await _locks.Enter(_player, TestEnd);
        await Assert.ThrowsAsync<TimeoutException>(() => _locks.Enter(_player, TestEnd));
        stuck.Dispose();

        Assert.True(_locks.Enter(_player, TestEnd).IsCompletedSuccessfully);
    }
}
