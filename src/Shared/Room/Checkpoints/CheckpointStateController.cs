/*
 * Decides from the players inside a checkpoint whether its capture advances, wears down or rests.
 * Entering and leaving update the users of each team and, from them, the one team that is inside
 * alone; Tick then moves the progress for that team. A takeover passes through neutral: the old
 * team's progress is worn down to zero before the new team builds up its own. All results are
 * written to the given CheckpointState.
 */
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace TarvexPlugin.Services;

/// <summary>The rules of capture for one checkpoint.</summary>
public sealed class CheckpointStateController(CheckpointState state, CheckpointsConfig config)
{
    private const byte Nobody = TeamConstants.NeutralTeam;

    public CheckpointState State => state;

    /// <summary>An owner earns unless another team has the zone to itself.</summary>
    public bool IsEarning => state.CurrentOwningTeam != Nobody && !IsBeingTaken;

    /// <summary>
    /// Also true for a neutral checkpoint with one team inside, so a first capture and a takeover
    /// both go through Take.
    /// </summary>
    private bool IsBeingTaken => state.CurrentDefendingTeam != Nobody && state.CurrentDefendingTeam != state.CurrentOwningTeam;

    private int Step => config.CheckpointsCapturePointsAmountInterval;

    private int FullProgress => config.CheckpointsCapturePointsAmountMax;

    public void PlayerEnterCheckpoint(string userId, byte team)
    {
        if (!state.DefendingTeamsUsers.TryGetValue(team, out var users))
            state.DefendingTeamsUsers[team] = users = [];

        users.Add(userId);
        UpdateDefendingTeam();
    }

    /// <summary>
    /// The team must be the one given on entering, since users are stored under it. Leaving a
    /// checkpoint that the user is not in changes nothing.
    /// </summary>
    public void PlayerLeaveCheckpoint(string userId, byte team)
    {
        if (state.DefendingTeamsUsers.TryGetValue(team, out var users) && users.Remove(userId))
            UpdateDefendingTeam();
    }

    /// <summary>Moves the progress by one step.</summary>
    public void Tick()
    {
        int progress = state.CurrentDefendProgressAmount;
        if (IsBeingTaken)
            Take(state.CurrentDefendingTeam);
        else if (state.CurrentDefendingTeam != Nobody)
            state.CurrentDefendProgressAmount = Math.Min(progress + Step, FullProgress);
        else if (state.CurrentOwningTeam == Nobody && state.DefendingTeamsUsers.Values.All(users => users.Count == 0))
            state.CurrentDefendProgressAmount = Math.Max(progress - Step, 0);
    }

    private void Take(byte team)
    {
        // Progress of another team comes first, even if that team never completed its capture. A
        // tick either wears down or builds up, so the new team gains nothing until the next one.
        if (state.CurrentDefendProgressOwnerTeam != team && state.CurrentDefendProgressAmount > 0)
        {
            WearDown();
            return;
        }

        state.CurrentDefendProgressOwnerTeam = team;
        state.CurrentDefendProgressAmount = Math.Min(state.CurrentDefendProgressAmount + Step, FullProgress);
        if (state.CurrentDefendProgressAmount < FullProgress || state.CurrentOwningTeam != Nobody)
            return;

        state.CurrentOwningTeam = team;
        // Copied, so that later exits do not change it. It has at least one user, because Tick
        // passes only a team that is inside.
        state.LastCaptureParticipants = [.. state.DefendingTeamsUsers[team]];
    }

    private void WearDown()
    {
        state.CurrentDefendProgressAmount -= Step;
        if (state.CurrentDefendProgressAmount <= 0)
            state.CurrentOwningTeam = Nobody;
    }

    private void UpdateDefendingTeam()
    {
        int teamsInside = 0;
        byte last = Nobody;
        foreach (var (team, users) in state.DefendingTeamsUsers)
        {
            // Sets stay in the dictionary when their last user leaves, so an empty one must not
            // count as a team.
            if (users.Count == 0)
                continue;
            teamsInside++;
            last = team;
        }

        state.CurrentDefendingTeam = teamsInside == 1 ? last : Nobody;
    }
}
