/*
 * Drives bare matchmaker and room clients from the calling thread. StartMatch joins the pieces:
 * Search registers each player, the first one's host message becomes the match record,
 * ConnectToRooms opens the connections, and RunUntil waits for each stage. Room traffic and manual
 * time move only inside Step, so waiting means stepping. A derived rig supplies the tickets and,
 * if its servers need it, the work they do in a step.
 */
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Testing.Room;
using GameServerProtocol;
using Tarvex.Matchmaking;

namespace Brakmoor.Testing.Online;

/// <summary>The bare clients that a test or a benchmark connects to a matchmaker and a room server on loopback.</summary>
/// <param name="time">A <see cref="ManualTime"/> advances with <see cref="Step"/>.</param>
public abstract class BattleClientsRig(TimeProvider time) : IDisposable
{
    private const int StepMs = 20;

    private readonly List<SearchClient> _searchers = [];

    public List<RoomClient> Clients { get; } = [];

    /// <summary>Connects a player with a new ticket to the matchmaker.</summary>
    public SearchClient Connect(Guid? playerId = null)
    {
        var id = playerId ?? Guid.NewGuid();
        _searchers.Add(new SearchClient($"{id}", IssueTicket(id)));
        return _searchers[^1];
    }

    /// <summary>Registers a new player, and returns when they have been placed.</summary>
    public SearchClient Search(Action<QVMatchmakerRequest>? change = null)
    {
        // The request can be changed only before Register, which sends it.
        var searcher = Connect();
        change?.Invoke(searcher.Request);
        searcher.Register();
        searcher.ReadStatus();
        return searcher;
    }

    public RoomClient ConnectToRooms(SearchClient player) => ConnectToRooms(player.Request.UserId, player.Ticket);

    /// <summary>
    /// Returns on failure as well as success, so a test of a refused connection must look at Cause.
    /// The client joins the list before the wait, because Step updates only listed clients.
    /// </summary>
    public RoomClient ConnectToRooms(string userId, BattleTicket ticket)
    {
        var client = new RoomClient(userId, ticket, time);
        Clients.Add(client);
        RunUntil(() => client.Connection.IsConnected || client.Connection.Cause != null);
        return client;
    }

    /// <summary>Takes new players through the matchmaker into a room, until the game runs and all vehicles are in the arena.</summary>
    public RunningMatch StartMatch(int humans)
    {
        // Only the last player allows an immediate search: for three players the values are false,
        // false, true. Search waits for a status each time, so the others are already registered
        // by then.
        SearchClient[] searchers =
            [.. Enumerable.Range(1, humans).Select(n => Search(request => request.AllowImmediateSearch = n == humans))];
        var found = searchers[0].ReadHostMatch();
        var match = new RunningMatch($"{found.Id}", ValidRecords.Match(found), [.. searchers.Select(ConnectToRooms)]);
        foreach (var client in match.Clients)
        {
            if (client == match.Clients[0])
                client.Create(match.Name, match.Data);
            else
                client.Join(match.Name);
            // Each client must be inside before the next one starts, so that the room exists when
            // the others join it.
            RunUntil(() => client.Room != null);
        }

        searchers[0].Answer(found, accept: true);
        match.Clients[0].Send(new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = new MatchPlan().Scene() });
        foreach (var client in match.Clients)
        {
            client.Send(new PlayerLoaded());
            // The snapshot starts empty, and a null game state compares as not true, so the wait
            // goes on.
            RunUntil(() => client.Snapshot.GameStateSnapshot?.SceneConfigsReceived == true);
            client.Send(new PlayerSelectedVehicle { VehicleId = match.VehicleOf(client.UserId) });
        }

        RunUntil(() => match.Clients.All(client => client.Snapshot.SpawnableSnapshots!.TrueForAll(vehicle => vehicle.Spawned == true)));
        return match;
    }

    public void Step(int steps = 1)
    {
        // Time moves first, then the servers, then the clients, so clients can pick up what the
        // servers have just sent.
        for (int left = steps; left > 0; left--)
        {
            (time as ManualTime)?.Advance(StepMs);
            UpdateServices();
            Clients.ForEach(client => client.Update());
        }
    }

    public void RunFor(int milliseconds) => Step(milliseconds / StepMs);

    public void RunUntil(Func<bool> condition)
    {
        // The condition is tested before any step. Under manual time the limit is reached after
        // 1,500 steps of 20 ms.
        for (long start = time.GetTimestamp(); !condition(); Step())
            Assert.True(time.GetElapsedTime(start).TotalSeconds < 30, "It did not happen within 30 s.");
    }

    public virtual void Dispose()
    {
        Clients.ForEach(client => client.Dispose());
        _searchers.ForEach(searcher => searcher.Dispose());
    }

    protected abstract BattleTicket IssueTicket(Guid playerId);

    protected virtual void UpdateServices() { }
}
