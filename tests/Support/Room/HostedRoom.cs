using GameServerCommon.Context;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Testing.Room;

/// <summary>A room with its host, a clock moved by hand and a client for each human.</summary>
/// <remarks>Player n is actor n + 1; player 0 creates the room and is its master.</remarks>
public sealed class HostedRoom : IGlobalContext
{
    private readonly HashSet<int> _present = [];

    /// <summary>Creates the room; only its creator is in it.</summary>
    public HostedRoom(MatchPlan plan, Network? network = null)
    {
        Plan = plan;
        Network = network ?? Networks.Perfect;
        Match = plan.Match();
        Ids = new MatchDataIdConverter(Match);
        Ids.SetupDestructableObjects(plan.Scene().DestructableObjectsConfig?.DestructableObjects);
        Time = new ManualTime(plan.FirstTickCount);
        Clients = [.. Enumerable.Range(0, plan.Humans).Select(Connect)];
        Context = new RoomContext(Time, plan.Seed);
        Context.Setup(this, Probe, Log, Time, plan);
        _present.Add(0);
        Context.OnCreateGame(UserId(0), 1, plan.RoomProperties());
    }

    /// <summary>Called with the player and the content of each event that reaches the room.</summary>
    public event Action<int, byte[]>? Arrived;

    public event Action<byte[], bool, byte>? Broadcast;

    public MatchPlan Plan { get; }
    public Network Network { get; set; }
    public MatchData Match { get; }
    public MatchDataIdConverter Ids { get; }
    public ManualTime Time { get; }
    public RoomContext Context { get; }
    public RoomProbe Probe { get; } = new();
    public RecordingLogger Log { get; } = new();
    public HeadlessClient[] Clients { get; }

    public CheckpointsModeSnapshot State => Probe.ReadState();

    /// <summary>A room in which everybody has loaded and spawned its first vehicle, at the moment when the game starts.</summary>
    public static HostedRoom InGame(MatchPlan? plan = null)
    {
        var room = new HostedRoom(plan ?? new MatchPlan());
        room.LoadEverybody();
        for (int player = 0; player < room.Clients.Length; player++)
            room.Send(player, new PlayerSelectedVehicle { VehicleId = room.Vehicle(player) });

        room.Time.Advance(room.Plan.SpawnTimeoutMs);
        return room;
    }

    public string UserId(int player) => Match.PlayersData[player].UserId;

    public int Vehicle(int player, int life = 0) => Ids.GetDamageableIntId(Match.PlayersData[player].Vehicles[life].VehicleId);

    /// <summary>The damageable that a vehicle's shield raises.</summary>
    public int Dome(int player, int life = 0) => Vehicle(player, life) + 1;

    public bool IsPresent(int player) => _present.Contains(player);

    public void Join(int player)
    {
        _present.Add(player);
        Context.OnJoin(UserId(player), player + 1);
    }

    public void Leave(int player)
    {
        _present.Remove(player);
        Context.OnLeave(UserId(player), player + 1);
    }

    public void LoadEverybody()
    {
        Send(0, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = Plan.Scene() });
        for (int player = 0; player < Clients.Length; player++)
        {
            if (!IsPresent(player))
                Join(player);

            Send(player, new PlayerLoaded());
        }
    }

    /// <summary>On the perfect network, the message and its replies have arrived when this returns.</summary>
    public void Send(int player, GameMessage message)
    {
        Clients[player].Send(message);
        Time.Advance(0);
    }

    /// <summary>Passes a raw event to the room, bypassing the client and the network.</summary>
    public void Raise(int player, object? content) =>
        Context.OnRaiseEvent(MessageSettings.ClientToServerCode, content, UserId(player), player + 1);

    public void BroadcastMessage(byte[] serializedMessage, List<int>? receivers, bool reliable, byte channelId)
    {
        Broadcast?.Invoke(serializedMessage, reliable, channelId);
        foreach (int player in _present.Where(player => receivers?.Contains(player + 1) != false))
            Carry(player, () => Clients[player].Receive(serializedMessage));
    }

    private HeadlessClient Connect(int player) => new(Time, Log, bytes => CarryToRoom(player, bytes));

    private void CarryToRoom(int player, byte[] content) => Carry(player, () =>
    {
        Arrived?.Invoke(player, content);
        Raise(player, content);
    });

    private void Carry(int player, Action arrive)
    {
        foreach (int delayMs in Network(player + 1))
            Time.ScheduledAction(arrive, delayMs);
    }
}
