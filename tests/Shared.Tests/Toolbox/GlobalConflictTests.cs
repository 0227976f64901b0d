/*
 * Tests the validator of conflict configurations, the search for reachable nodes and the rule for
 * placing a general's point. The first two start from Valid, a small configuration with three
 * nodes in a row, which the validator accepts without a message. Each entry of Faults then breaks
 * one thing in it, and Validate returns the messages that result.
 */
using ServerShared;
using ServerShared.GlobalConflict;
using ServerShared.Sources.GlobalConflict;

namespace Brakmoor.Shared.Tests.Toolbox;

public sealed class GlobalConflictTests
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>
    /// The key is the exact message expected, and the action is the change that must cause it and
    /// no other. The two bonuses of level 3 must therefore share a single message.
    /// </summary>
    private static readonly Dictionary<string, Action<GlobalConflictState>> Faults = new()
    {
        ["2 position (1.5,0) is out of the map."] = state => state.GetNode(2).PositionX = 1.5f,
        ["blue dont have base node (Node Status)."] = state => state.Teams = ["red", "blue"],
        ["Node#2.BaseForTeam has invalid value 'green'."] = state => state.GetNode(2).BaseForTeam = "green",
        ["Conflict must contain 'battle' and 'final' stages."] = state => state.Stages = state.Stages![..^1],
        ["Battle stage period is invalid."] = state => state.Stages![1].Period = TimeSpan.Zero,
        ["Team donation level 2 dont has bonuses."] = state =>
            state.DonationBonusLevels = [.. state.DonationBonusLevels, new() { Level = 2, Team = true }],
        ["Personal donation bonus for level 3 defined by has no level definition."] = state =>
            state.DonationBonuses = [.. state.DonationBonuses, new() { Level = 3 }, new() { Level = 3 }],
        ["PointOfInterest for general lvl 1 not defined. Remove generals or add PointOfInterest for each general level"] = state =>
            state.GeneralsCount = 1,
        ["Quest level 2 is missed in the sequence."] = state => state.Quests = [Quest(0), Quest(1), Quest(3)],
        ["Quest level 0 must be minimum level"] = state => state.Quests = [Quest(1), Quest(2)],
    };

    public static TheoryData<string> Messages => [.. Faults.Keys];

    [Theory, MemberData(nameof(Messages))]
    public void Each_fault_of_a_configuration_gets_its_one_message(string message)
    {
        var state = Valid().Clone();
        // The unchanged state must be clean, or a message found below could not be put down to the
        // fault.
        Assert.Empty(Validate(state));

        Faults[message](state);
        Assert.Equal([message], Validate(state));
    }

    [Fact]
    public void A_validator_that_fails_does_not_hide_the_other_findings()
    {
        // The blank state makes ValidateStages itself fail, which must become a message beside
        // those of the other validators. Only its beginning is compared, as the rest depends on
        // the error.
        var messages = Validate(new GlobalConflictState());

        Assert.Contains("Conflict ID not set", messages);
        Assert.Contains("Conflict must have at least one team", messages);
        Assert.Contains(messages, message => message.StartsWith("ValidateStages validator failed with error ", StringComparison.Ordinal));
    }

    /// <summary>
    /// Red holds its base 1 and node 2, which links to 1 and 3. Node 3 is reached either way, node
    /// 2 only if owned nodes are included, and node 1 never, being a base.
    /// </summary>
    [Theory, InlineData(false, new[] { 3 }), InlineData(true, new[] { 2, 3 })]
    public void A_team_reaches_the_neighbours_of_its_nodes_but_no_base(bool includeOwned, int[] reached) =>
        Assert.Equal(reached, Valid().GetReachableNodes("red", includeOwned).Select(node => node.Id));

    /// <summary>
    /// The first row asks at the very moment of NextDeploy, which already counts as ready. Each
    /// other row changes one condition: the general's level, the team, or the time, a day too
    /// early.
    /// </summary>
    [Theory]
    [InlineData("red", 2, 0, true)]
    [InlineData("red", 1, 0, false)]
    [InlineData("blue", 2, 0, false)]
    [InlineData("red", 2, -1, false)]
    public void A_generals_point_is_placed_by_that_general_after_its_cooldown(string team, int level, int daysAfter, bool isDeployable)
    {
        var point = new PointOfInterest { OwnerTeam = "red", GeneralLevel = 2, NextDeploy = DateTime.UnixEpoch };
        var player = new PlayerState { TeamId = team, GeneralLevel = level };

        Assert.Equal(isDeployable, point.IsDeployable(player, point.NextDeploy + daysAfter * Day));
    }

    /// <summary>
    /// Also asserts on each call that IsValid returns true exactly when there are no messages.
    /// </summary>
    private static List<string> Validate(GlobalConflictState state)
    {
        var messages = new ValidatorMessageCollection();
        bool isValid = new GlobalConflictValidatorDummy().IsValid(state, messages);
        Assert.Equal(messages.Count == 0, isValid);
        return messages.ConvertAll(message => message.Message);
    }

    private static StageDef Stage(StageType type) => new() { Id = type, Period = Day };

    private static NodeQuest Quest(int level) =>
        new() { Id = $"quest{level}", QuestLevel = level, ClientType = "kill", Weight = 1, ActiveTime = Day, DeployCooldown = Day };

    /// <summary>
    /// Builds a new state per call. Faults relies on its layout: node 2 exists, Battle is at index
    /// 1 and Final comes last.
    /// </summary>
    private static GlobalConflictState Valid() => new()
    {
        Id = "moor",
        Teams = ["red"],
        MaxPointsOfInterestAtNode = 1,
        MaxSameTypePointsOfInterestAtNode = 1,
        Stages = [Stage(StageType.Donation), Stage(StageType.Battle), Stage(StageType.Final)],
        DonationBonusLevels = [new() { Level = 1 }],
        DonationBonuses = [new() { Level = 1, Value = 1.5m }],
        Map = new MapState
        {
            TextureId = "moor",
            Nodes =
            [
                new() { Id = 1, NodeStatus = NodeStatus.Base, BaseForTeam = "red", LinkedNodes = [2] },
                new() { Id = 2, WinPoints = 1, Owner = "red", LinkedNodes = [1, 3] },
                new() { Id = 3, WinPoints = 1, LinkedNodes = [2] },
            ],
        },
    };
}
