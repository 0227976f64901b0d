using GameServerProtocol.Sources.Snapshots;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Testing.Room;

/// <summary>A match of twelve, scripted to end in one of the ways in which a match can end.</summary>
public sealed record Scenario(string Name, MatchPlan Plan, Action<ScriptedMatch> Script, GameEndReason Reason, byte? Winner)
{
    private static readonly MatchPlan Twelve = new() { Humans = 12 };

    public static IReadOnlyList<Scenario> All { get; } =
    [
        new("elimination", Twelve, match => Brawl(match, 20, 60), GameEndReason.KillWin, 1),
        new("draw", Twelve with { Lives = 1 }, LeaveWhileTheLastShotFlies, GameEndReason.KillWin, null),
        new("points", Twelve with { PointsLimit = 150 }, match => Brawl(match, 8, 3), GameEndReason.CheckpointsWin, 0),
        new("time", Twelve with { DurationSeconds = 90, Seed = 2 }, match => Brawl(match, 2, 4), GameEndReason.Timeout, 1),
        new("time-capture-points", Twelve with { DurationSeconds = 60 }, KillAgainstCapture, GameEndReason.Timeout, 1),
        new("time-first-team", Twelve with { DurationSeconds = 60 }, OneCheckpointEach, GameEndReason.Timeout, 0),
    ];

    /// <summary>The load of a heavy fight: everybody hits five times a second, and raises a shield and moves on now and then.</summary>
    public static void Brawl(ScriptedMatch match, float firstTeamDamage, float secondTeamDamage)
    {
        foreach (var player in match.Team(0).Concat(match.Team(1)))
        {
            if ((match.Step + player.Index) % 2 == 0)
                player.Shoot(player.Team == 0 ? firstTeamDamage : secondTeamDamage);

            if (match.Random.Next(200) == 0)
                player.RaiseShield();

            if (match.Random.Next(150) == 0)
                player.DriveTo((byte)(player.Team + match.Random.Next(2)));
        }
    }

    private static void LeaveWhileTheLastShotFlies(ScriptedMatch match)
    {
        if (match.Team(1).FirstOrDefault() is not { } shooter || match.Step % 20 != 0)
            return;

        if (shooter.Enemies.Count > 1)
        {
            shooter.Shoot(2000);
            return;
        }

        shooter.Shoot(2000, flightMs: 3000);
        match.Room.Time.Advance(500);
        foreach (var player in match.Team(1).ToList())
            match.Room.Leave(player.Index);
    }

    // One kill gives 20 points, and so does a checkpoint held for the last 20 seconds.
    private static void KillAgainstCapture(ScriptedMatch match)
    {
        if (match.Step == 0)
            match.Players[0].Shoot(2000);

        if (match.Step == 353)
            match.Players[1].DriveTo(2);
    }

    private static void OneCheckpointEach(ScriptedMatch match)
    {
        if (match.Step != 3)
            return;

        foreach (var player in match.Players)
            player.DriveTo((byte)(2 * player.Team));
    }
}
