using Brakmoor.Services.Backend;

namespace Brakmoor.Services.Tests.Backend;

public sealed class ReplayTurnTests
{
    private readonly ReplayTurns _turns = new(count: 1);

    [Fact]
    public async System.Threading.Tasks.Task A_long_batch_lets_a_shorter_one_go_between_its_portions()
    {
        var longBatch = await Enter(cost: 100);
        var anotherLongOne = Enter(cost: 150);
        var shortBatch = Enter(cost: 1);
        Assert.False(shortBatch.IsCompleted);

        var rest = longBatch.LetOthersGo();
        (await shortBatch).Dispose();
        (await anotherLongOne).Dispose();
        await rest;
    }

    [Fact]
    public async System.Threading.Tasks.Task A_batch_that_does_not_end_keeps_nobodys_place()
    {
        await Enter(cost: 1);
        for (int other = 0; other < 2; other++)
            (await Enter(cost: 100)).Dispose();
    }

    [Fact]
    public async System.Threading.Tasks.Task A_sender_who_has_hung_up_waits_no_longer()
    {
        using var connection = new CancellationTokenSource();
        var running = await Enter(cost: 1);
        var gone = _turns.Enter(cost: 1, connection.Token);
        await connection.CancelAsync();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => gone);

        running.Dispose();
        Assert.True(Enter(cost: 1).IsCompletedSuccessfully);
    }

    private System.Threading.Tasks.Task<ReplayTurns.Turn> Enter(long cost) => _turns.Enter(cost, TestContext.Current.CancellationToken);
}
