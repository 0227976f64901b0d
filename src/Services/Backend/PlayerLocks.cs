using System.Runtime.InteropServices;

namespace Brakmoor.Services.Backend;

/// <summary>Lets each player's requests run one at a time. A request that waits for its turn holds no thread.</summary>
internal sealed class PlayerLocks
{
    /// <summary>Longer than an honest request takes, and shorter than a game waits for the response.</summary>
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(4);

    private readonly Dictionary<Guid, PlayerLock> _inUse = [];

    /// <summary>Dispose the result at the end of the request.</summary>
    /// <exception cref="TimeoutException">The player's earlier requests take too long.</exception>
    public async Task<IDisposable> Enter(Guid playerId, CancellationToken cancellation = default)
    {
        var playerLock = Join(playerId);
        bool isEntered = false;
        try
        {
            isEntered = await playerLock.Turn.WaitAsync(MaxWait, cancellation).ConfigureAwait(false);
        }
        finally
        {
            if (!isEntered)
                Leave(playerLock);
        }

        return isEntered ? playerLock : throw new TimeoutException($"The earlier requests of player {playerId} take too long.");
    }

    private PlayerLock Join(Guid playerId)
    {
        lock (_inUse)
        {
            var playerLock = CollectionsMarshal.GetValueRefOrAddDefault(_inUse, playerId, out _) ??= new PlayerLock(this, playerId);
            playerLock.Users++;
            return playerLock;
        }
    }

    private void Leave(PlayerLock playerLock)
    {
        lock (_inUse)
        {
            if (--playerLock.Users == 0)
                _inUse.Remove(playerLock.PlayerId);
        }
    }

    private sealed class PlayerLock(PlayerLocks owner, Guid playerId) : IDisposable
    {
        public Guid PlayerId => playerId;

        public SemaphoreSlim Turn { get; } = new(1);

        /// <summary>The running request and those that wait.</summary>
        public int Users { get; set; }

        public void Dispose()
        {
            Turn.Release();
            owner.Leave(this);
        }
    }
}
