/*
 * Checks a conflict's configuration in separate groups, each a FindErrors override whose strings
 * the base class adds as Error messages. The groups hold no state of their own, so none depends on
 * another having run. Some yield their findings one at a time, so those made before an exception
 * are kept; others build the whole list first, and an exception there loses all of it. A missing
 * stage list is thrown as an exception instead of being listed as a finding.
 */
using ServerShared.Sources.GlobalConflict;

namespace ServerShared.GlobalConflict;

public sealed class ValidateBasics : GlobalConflictValidator
{
    protected override IEnumerable<string> FindErrors(GlobalConflictState state)
    {
        if (string.IsNullOrEmpty(state.Id))
            yield return "Conflict ID not set";

        (string Name, int Value)[] counts =
        [
            (nameof(state.PrizePlaces), state.PrizePlaces),
            (nameof(state.PrizesCount), state.PrizesCount),
            (nameof(state.MaxPointsOfInterestAtNode), state.MaxPointsOfInterestAtNode),
            (nameof(state.MaxSameTypePointsOfInterestAtNode), state.MaxSameTypePointsOfInterestAtNode),
        ];
        // Zero and negative counts are both reported, each under the name of its property.
        foreach (var count in counts.Where(count => count.Value < 1))
            yield return $"{count.Name} must be greater than 0";

        var nodes = state.GetNodes();
        if (string.IsNullOrEmpty(state.Map?.TextureId))
            yield return "Map ID not set";

        // Both coordinates run from -1 to 1 with the edges included: 1 passes, while 1.01 on
        // either axis is reported.
        foreach (var node in nodes.Where(node => Math.Abs(node.PositionX) > 1 || Math.Abs(node.PositionY) > 1))
            yield return $"{node.Id} position ({node.PositionX},{node.PositionY}) is out of the map.";

        // Base nodes are exempt and may be worth no points.
        foreach (var node in nodes.Where(node => node is { WinPoints: 0, NodeStatus: not NodeStatus.Base }))
            yield return $"{node.Id} WinPoints = 0";
    }
}

/// <summary>
/// Covers the link from both ends: a base node must name a team, and a team must be named by some
/// node. Whether the name belongs to a listed team is left to ValidateTeams.
/// </summary>
public sealed class ValidateBaseNodeForTeam : GlobalConflictValidator
{
    protected override IEnumerable<string> FindErrors(GlobalConflictState state)
    {
        var nodes = state.GetNodes();
        // These findings come first, so they are already reported if building the dictionary below
        // throws.
        foreach (var node in nodes.Where(node => node is { NodeStatus: NodeStatus.Base, BaseForTeam: null or "" }))
            yield return $"Set BaseForTeam for Node#{node.Id}.";

        // Throws for a team that is listed twice.
        var baseCounts = state.Teams.ToDictionary(team => team, team => nodes.Count(node => node.BaseForTeam == team));
        foreach (string team in state.Teams.Where(team => baseCounts[team] == 0))
            yield return $"{team} dont have base node (Node Status).";
    }
}

public sealed class ValidateTeams : GlobalConflictValidator
{
    /// <summary>
    /// Without teams any base name would be invalid, so that case gives a single message. Empty
    /// names are passed over here, because ValidateBaseNodeForTeam reports them for base nodes.
    /// </summary>
    protected override IEnumerable<string> FindErrors(GlobalConflictState state) => state.Teams.Length == 0
        ? ["Conflict must have at least one team"]
        : from node in state.GetNodes()
          where !string.IsNullOrEmpty(node.BaseForTeam) && !state.Teams.Contains(node.BaseForTeam)
          select $"Node#{node.Id}.BaseForTeam has invalid value '{node.BaseForTeam}'.";
}

/// <summary>
/// Donation settings and the donation stage must come together: with the stage both lists must be
/// filled and match level by level, without it both must be empty.
/// </summary>
public sealed class ValidateDonationBonusLevels : GlobalConflictValidator
{
    private const string Advice = "Remove donations from conflict or switch on donation stage";

    protected override IEnumerable<string> FindErrors(GlobalConflictState state)
    {
        var stages = state.Stages ?? throw new InvalidOperationException("The conflict has no list of stages.");
        return stages.Any(stage => stage.Id == StageType.Donation) ? FindErrorsWithStage(state) : FindErrorsWithoutStage(state);
    }

    private static IEnumerable<string> FindErrorsWithoutStage(GlobalConflictState state)
    {
        if (state.DonationBonusLevels.Length > 0)
            yield return $"Conflict dont has 'donation' stage but defines donation levels. {Advice}";

        if (state.DonationBonuses.Length > 0)
            yield return $"Conflict dont has 'donation' stage but defines donation bonuses. {Advice}";
    }

    private static IEnumerable<string> FindErrorsWithStage(GlobalConflictState state)
    {
        if (state.DonationBonusLevels.Length == 0)
            yield return "No donation bonus levels defined. Switch off donation stage or define levels.";

        if (state.DonationBonuses.Length == 0)
            yield return "No donation bonuses defined. Switch off donation stage or define dontion bonuses.";

        // Team and personal levels are matched apart, so a team bonus at level 2 does not satisfy
        // a personal level 2.
        foreach (string error in FindUnmatchedLevels(state, isTeam: true).Concat(FindUnmatchedLevels(state, isTeam: false)))
            yield return error;

        // Zero is reported even when a level and a bonus agree on it, which the matching above
        // would accept.
        if (state.DonationBonusLevels.Any(level => level.Level == 0))
            yield return "Donation level can't have zero level. Start assign levels from 1.";

        if (state.DonationBonuses.Any(bonus => bonus.Level == 0))
            yield return "Donation bonus can't have zero level. Start assign levels from 1.";
    }

    /// <summary>
    /// Compares in both directions. Levels 1 and 2 with bonuses at 1, 3 and 3 give one message for
    /// level 2 and one for level 3, since Except drops repeats.
    /// </summary>
    private static IEnumerable<string> FindUnmatchedLevels(GlobalConflictState state, bool isTeam)
    {
        string kind = isTeam ? "Team" : "Personal";
        int[] levels = [.. from level in state.DonationBonusLevels where level.Team == isTeam select level.Level];
        int[] bonuses = [.. from bonus in state.DonationBonuses where bonus.Team == isTeam select bonus.Level];
        return
        [
            .. from level in levels where !bonuses.Contains(level) select $"{kind} donation level {level} dont has bonuses.",
            .. from level in bonuses.Except(levels) select $"{kind} donation bonus for level {level} defined by has no level definition.",
        ];
    }
}

/// <summary>The donation stage is optional.</summary>
public sealed class ValidateStages : GlobalConflictValidator
{
    protected override IEnumerable<string> FindErrors(GlobalConflictState state)
    {
        var stages = state.Stages ?? throw new InvalidOperationException("The conflict has no list of stages.");
        // One message serves whether one of the two stages is missing or both.
        if (!stages.Any(stage => stage.Id == StageType.Battle) || !stages.Any(stage => stage.Id == StageType.Final))
            yield return "Conflict must contain 'battle' and 'final' stages.";

        foreach (var type in new[] { StageType.Donation, StageType.Battle, StageType.Final })
        {
            // A missing stage makes the period null, and null <= TimeSpan.Zero is false. An absent
            // donation stage therefore passes, and absent battle or final stages are reported only
            // above.
            if (stages.FirstOrDefault(stage => stage.Id == type)?.Period <= TimeSpan.Zero)
                yield return $"{type} stage period is invalid.";
        }
    }
}

public sealed class ValidatePointOfInterest : GlobalConflictValidator
{
    /// <summary>
    /// Each general level needs at least one point. With GeneralsCount 3 and points at levels 1, 3
    /// and 3, the range 1 to 3 leaves level 2 to report. Math.Max is needed because Range throws on
    /// a negative count.
    /// </summary>
    protected override IEnumerable<string> FindErrors(GlobalConflictState state)
    {
        var points = state.PointsOfInterest;
        return
        [
            .. from point in points where point.Bonuses is null or [] select $"{point.Id} has no bonuses defined",
            .. from point in points where point.DeployCooldown <= TimeSpan.Zero select $"{point.Id} deploy time can't be 0",
            .. from point in points where point.BonusTime <= TimeSpan.Zero select $"{point.Id} deploy time can't be 0",
            .. from level in Enumerable.Range(1, Math.Max(0, state.GeneralsCount)).Except(points.Select(point => point.GeneralLevel))
               select $"PointOfInterest for general lvl {level} not defined. Remove generals or add PointOfInterest for each general level",
        ];
    }
}

public sealed class ValidateQuests : GlobalConflictValidator
{
    /// <summary>
    /// Weights are summed per level, so a quest of weight 0 is accepted while another on its level
    /// has weight. The checks of a single quest are in the NodeQuest overload.
    /// </summary>
    protected override IEnumerable<string> FindErrors(GlobalConflictState state)
    {
        var quests = state.Quests;
        return
        [
            .. from quest in quests where string.IsNullOrEmpty(quest.Id) select "Quest has no name.",
            .. from level in quests.GroupBy(quest => quest.QuestLevel)
               where level.Sum(quest => quest.Weight) == 0
               select $"Total weight of all quests t lvl {level.Key} is 0.",
            .. FindMissingLevels([.. quests.Select(quest => quest.QuestLevel)]),
            .. quests.SelectMany(FindErrors),
        ];
    }

    /// <summary>
    /// With levels 0, 1 and 3 the range covers 0 to 2, so 2 is reported; the highest level is left
    /// out because it is known to exist. Levels 2 and 4 give the minimum message and a gap at 3,
    /// but no messages for 0 and 1.
    /// </summary>
    private static IEnumerable<string> FindMissingLevels(int[] levels)
    {
        // Min and Max throw on an empty array, so a conflict without quests ends here with no
        // finding.
        if (levels.Length == 0)
            yield break;

        if (levels.Min() != 0)
            yield return "Quest level 0 must be minimum level";

        foreach (int level in Enumerable.Range(levels.Min(), levels.Max() - levels.Min()).Except(levels))
            yield return $"Quest level {level} is missed in the sequence.";
    }

    private static IEnumerable<string> FindErrors(NodeQuest quest)
    {
        if (string.IsNullOrEmpty(quest.ClientType))
            yield return $"Quest {quest.Id}. Set quest Type.";

        if (quest.ActiveTime <= TimeSpan.Zero)
            yield return $"Quest {quest.Id} active time can't be zero";

        if (quest.DeployCooldown <= TimeSpan.Zero)
            yield return $"Quest {quest.Id} de[loy cooldown can't be zero";
    }
}
