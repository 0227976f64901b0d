using Brakmoor.Services.Backend;
using Brakmoor.Testing.Room;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Services.Tests.Backend;

public sealed class CommitQueueTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("brakmoor-commits-");
    private readonly BackendDatabase _database;
    private readonly CommitQueue _commits;

    public CommitQueueTests()
    {
        _database = BackendDatabase.Open(_folder.FullName, mayStartAfresh: false, new RecordingLogger());
        _commits = new CommitQueue(_database);
    }

    public void Dispose()
    {
        _database.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public async BackgroundTask Changes_that_fail_take_none_of_the_others_in_their_commit_with_them()
    {
        var end = TestContext.Current.CancellationToken;
        using var isRunning = new ManualResetEventSlim();
        using var othersWait = new ManualResetEventSlim();
        var (failing, sound) = (Guid.NewGuid(), Guid.NewGuid());
        var first = BackgroundTask.Run(() => _commits.Commit(() =>
        {
            isRunning.Set();
            othersWait.Wait(end);
        }), end);
        isRunning.Wait(end);
        var second = _commits.Commit(() =>
        {
            Save(failing);
            throw new InvalidOperationException();
        });
        var third = _commits.Commit(() => Save(sound));
        othersWait.Set();

        await Assert.ThrowsAsync<InvalidOperationException>(() => second);
        await BackgroundTask.WhenAll(first, third);
        Assert.Equal((null, sound), (_database.FindPlayer(failing)?.Id, _database.FindPlayer(sound)?.Id));
    }

    private void Save(Guid playerId) => _database.SavePlayer(new PlayerRow { Id = playerId, Profile = [1] });
}
