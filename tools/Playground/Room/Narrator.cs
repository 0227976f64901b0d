/*
 * Turns a stream of snapshots into lines of text, by comparing each snapshot with the one before
 * it. Tell keeps the last snapshot and collects the lines about loading, vehicles, checkpoints and
 * the game's state, in this order, each with the room's time in front. Snapshots must come in
 * order and must not be changed afterwards, or differences are missed.
 */
using Brakmoor.Testing.Room;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Playground.Room;

/// <summary>Describes what changes from one of a client's snapshots to the next.</summary>
internal sealed class Narrator(HostedRoom room)
{
    /// <summary>
    /// The position is the team's index, so 0 is Blue and 1 is Red.
    /// </summary>
    private static readonly string[] Teams = ["Blue", "Red"];

    private CheckpointsModeSnapshot? _told;

    public void Tell(CheckpointsModeSnapshot now)
    {
        // The first snapshot is compared with itself, so it prints nothing and only serves as the
        // start.
        var before = _told ?? now;
        _told = now;
        foreach (string line in Loads(before, now).Concat(Spawns(before, now)).Concat(Captures(before, now)).Concat(Turns(before, now)))
            Console.WriteLine($"{TimeSpan.FromMilliseconds(room.Time.ElapsedMs):m\\:ss\\.f}  {line}");
    }

    private IEnumerable<string> Loads(CheckpointsModeSnapshot before, CheckpointsModeSnapshot now) =>
        Changes(before.PlayerLoadingStatusSnapshots, now.PlayerLoadingStatusSnapshots)
            .Select(player => $"{Name(player.Now.OwnerId)} has loaded");

    private IEnumerable<string> Spawns(CheckpointsModeSnapshot before, CheckpointsModeSnapshot now)
    {
        foreach (var (_, vehicle) in Changes(before.SpawnableSnapshots, now.SpawnableSnapshots))
        {
            // A changed vehicle has either been destroyed or has spawned; a killer in the health
            // entry with the same id decides which. The killer is a vehicle's id, so its owner is
            // looked up for the name.
            byte? killer = now.DamageablesSnapshots?.Find(health => health.Id == vehicle.Id)?.KillerId;
            yield return killer is { } killerVehicle
                ? $"{Name(room.Ids.GetVehicleOwnerByteId(killerVehicle))} destroys {Name(vehicle.OwnerId)}  {Score(now)}"
                : $"{Name(vehicle.OwnerId)} spawns on point {vehicle.SpawnPoint}";
        }
    }

    /// <summary>
    /// A checkpoint may change without changing hands, so the owners are compared as well. Id 0
    /// gives the letter A and id 2 gives C; a missing id counts as 0.
    /// </summary>
    private static IEnumerable<string> Captures(CheckpointsModeSnapshot before, CheckpointsModeSnapshot now) =>
        from change in Changes(before.CheckpointSnapshots, now.CheckpointSnapshots)
        where change.Before.OwningTeam != change.Now.OwningTeam
        let letter = (char)('A' + (change.Now.Id ?? 0))
        select change.Now.OwningTeam == TeamConstants.NeutralTeam
            ? $"{TeamName(change.Before.OwningTeam)} loses checkpoint {letter}"
            : $"{TeamName(change.Now.OwningTeam)} captures checkpoint {letter}";

    private static IEnumerable<string> Turns(CheckpointsModeSnapshot before, CheckpointsModeSnapshot now)
    {
        if (now.GameStateSnapshot is not { } state || state == before.GameStateSnapshot)
            yield break;

        // The latest stage is asked first, because the earlier flags may still be set: a game that
        // has ended would otherwise be told as starting.
        if (state.GameEndReason is not null)
            yield return $"{Verdict(state, now.TeamPointsSnapshots ?? [])}  {Score(now)}";
        else if (state.GameStarted == true)
            yield return "The game starts";
        else if (state.PlayersLoaded == true)
            yield return "Everybody is ready: choose your vehicles";
    }

    /// <summary>
    /// Needs both teams in the list, Blue first, unless there is no winner. The last three cases
    /// repeat the tie-break: with 300 points each and 200 against 150 from checkpoints, the fourth
    /// text is chosen.
    /// </summary>
    private static string Verdict(GameStateSnapshot end, List<TeamPointsSnapshot> teams)
    {
        if (end.WinnerTeamIndex is null)
            return "A draw: one team is destroyed and the other has left";

        var (blue, red) = (teams[0], teams[1]);
        return $"{TeamName(end.WinnerTeamIndex)} wins: " + end.GameEndReason switch
        {
            GameEndReason.KillWin => "the other team is destroyed",
            GameEndReason.CheckpointsWin => "it has reached the points limit",
            _ when blue.Points != red.Points => "the time is up and it has more points",
            _ when blue.CapturePoints != red.CapturePoints => "the time is up, the points are equal, and it has more from checkpoints",
            _ => "the time is up, all is equal, and it is the first team",
        };
    }

    /// <summary>
    /// Pairs the entries by position, so both lists must keep their order. Entries beyond the
    /// shorter list are left out, and a missing list gives no changes.
    /// </summary>
    private static IEnumerable<(T Before, T Now)> Changes<T>(List<T>? before, List<T>? now) where T : class =>
        (before ?? []).Zip(now ?? []).Where(pair => !pair.First.Equals(pair.Second));

    /// <summary>
    /// Points of 120 and 95 give "(120 : 95)".
    /// </summary>
    private static string Score(CheckpointsModeSnapshot now) =>
        $"({string.Join(" : ", now.TeamPointsSnapshots?.Select(team => team.Points) ?? [])})";

    /// <summary>
    /// A missing index counts as 0 and so gives Blue.
    /// </summary>
    private static string TeamName(byte? team) => Teams[team ?? 0];

    private string Name(byte? playerId)
    {
        var player = room.Ids.GetPlayer(playerId ?? 0);
        return $"{player.Nickname} ({TeamName(player.TeamIndex)})";
    }
}
