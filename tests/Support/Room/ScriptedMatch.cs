using GameServerProtocol;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Testing.Room;

/// <summary>Plays a match over a network, in steps of a tenth of a second, with a script that gives the players their orders.</summary>
public sealed class ScriptedMatch
{
    public const int StepsPerSecond = 10;

    public ScriptedMatch(MatchPlan plan)
    {
        Random = new Random(plan.Seed);
        Room = new HostedRoom(plan, Networks.Distant);
        Players = [.. Enumerable.Range(0, plan.Humans).Select(index => new ScriptedPlayer(Room, index, Random))];
        foreach (var player in Players.Skip(1))
            Room.Join(player.Index);

        foreach (var client in Room.Clients)
        {
            client.Send(new FetchTimestamp());
            Room.Time.ScheduledAction(() => client.Send(new PlayerLoaded()), Random.Next(500, 3000));
        }

        Room.Clients[0].Send(new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = plan.Scene() });
    }

    public HostedRoom Room { get; }

    public ScriptedPlayer[] Players { get; }

    public Random Random { get; }

    /// <summary>Counted from the game's start.</summary>
    public int Step { get; private set; }

    /// <summary>As the first player's client knows it.</summary>
    public GameStateSnapshot GameState => Room.Clients[0].View.GameStateSnapshot ?? new();

    public IEnumerable<ScriptedPlayer> Team(int team) => Players.Where(player => player.Team == team && Room.IsPresent(player.Index));

    /// <summary>Plays until the match has ended, or for the given seconds of its game.</summary>
    public void Play(Action<ScriptedMatch> script, int seconds = 700)
    {
        while (GameState.GameEndReason is null && Step < seconds * StepsPerSecond)
        {
            foreach (var player in Players.Where(player => Room.IsPresent(player.Index)))
                player.KeepSpawning();

            if (GameState.GameStarted == true)
            {
                script(this);
                Step++;
            }

            Room.Time.Advance(1000 / StepsPerSecond);
        }
    }
}
