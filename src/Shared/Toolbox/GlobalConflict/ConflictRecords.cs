namespace ServerShared.GlobalConflict;

public enum NodeStatus { Neutral = 0, Base = 1, Captured = 2 }

public enum TeamAssignType { None = 0, BasicAuto = 1 }

public enum StageType { Unknown = 0, Cooldown = 1, Donation = 2, Battle = 3, Final = 4 }

public enum DonationBonusType { Unpecified = 0, TeamPointsBuff = 1 }

public enum PointOfInterestServerLogic { None = 0, CaptureInterest = 1 }

/// <summary>
/// A timed campaign in which teams compete for the nodes of a map. The game holds this contract, but no service runs one.
/// </summary>
[Record]
public sealed class GlobalConflictState
{
    [Key(0)] public int PrizePlaces { get; set; } = 100;
    [Key(1)] public int PrizesCount { get; set; } = 5;
    [Key(2)] public string? Id { get; set; }
    [Key(3)] public string[] Teams { get; set; } = [];
    [Key(4)] public TeamAssignType AssignType { get; set; }
    [Key(5)] public int CaptureTime { get; set; }
    [Key(6)] public int LastRound { get; set; }
    [Key(7)] public int BattleCost { get; set; }
    [Key(8)] public MapState? Map { get; set; }
    [Key(9)] public DonationBonusLevels[] DonationBonusLevels { get; set; } = [];
    [Key(10)] public DonationBonus[] DonationBonuses { get; set; } = [];
    [Key(11)] public StageDef[]? Stages { get; set; }
    [Key(12)] public int GeneralsCount { get; set; }
    [Key(13)] public PointOfInterest[] PointsOfInterest { get; set; } = [];
    [Key(14)] public int MaxPointsOfInterestAtNode { get; set; }
    [Key(15)] public int MaxSameTypePointsOfInterestAtNode { get; set; }
    [Key(16)] public NodeQuest[] Quests { get; set; } = [];
    [Key(17)] public TeamState[] TeamsStates { get; set; } = [];
    [Key(18)] public DateTime StartTime { get; set; }
    [Key(19)] public DateTime EndTime { get; set; }
}

/// <summary>The map of a conflict.</summary>
[Record]
public sealed class MapState
{
    [Key(0)] public string? TextureId { get; set; }
    [Key(1)] public NodeState[] Nodes { get; set; } = [];
}

/// <summary>One node of the map. Its position runs from -1 to 1 on both axes.</summary>
[Record]
public sealed class NodeState
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public string? GameMode { get; set; }
    [Key(2)] public string? GameMap { get; set; }
    [Key(3)] public string? BaseForTeam { get; set; }
    [Key(4)] public int WinPoints { get; set; }
    [Key(5)] public int LosePoints { get; set; }
    [Key(6)] public int NeutralThreshold { get; set; }
    [Key(7)] public int CaptureThreshold { get; set; }
    [Key(8)] public int CaptureBonus { get; set; }
    [Key(9)] public int CaptureLimit { get; set; }
    [Key(10)] public int ResultPoints { get; set; }
    [Key(11)] public float SupportBonus { get; set; }
    [Key(12)] public float BattleBonus { get; set; }
    [Key(13)] public float RewardBonus { get; set; }
    [Key(14)] public string? ContentBonus { get; set; }
    [Key(15)] public float PositionX { get; set; }
    [Key(16)] public float PositionY { get; set; }
    [Key(17)] public int[]? LinkedNodes { get; set; }
    [Key(18)] public NodeStatus NodeStatus { get; set; }
    [Key(19)] public Dictionary<string, int>? TeamPoints { get; set; }
    [Key(20)] public string? Owner { get; set; }
    [Key(21)] public string? PointOfInterestId { get; set; }
}

/// <summary>One stage of a conflict.</summary>
[Record]
public sealed class StageDef
{
    [Key(0)] public StageType Id { get; set; }
    [Key(1)] public TimeSpan Period { get; set; }
}

/// <summary>The donation that a team or a player needs for one level. Levels start at 1.</summary>
[Record]
public sealed class DonationBonusLevels
{
    [Key(0)] public int Level { get; set; }
    [Key(1)] public bool Team { get; set; }
    [Key(2)] public int Threshold { get; set; }
}

/// <summary>What a donation level grants.</summary>
[Record]
public sealed class DonationBonus
{
    [Key(0)] public string? ClientType { get; set; }
    [Key(1)] public DonationBonusType ServerType { get; set; }
    [Key(2)] public bool Team { get; set; }
    [Key(3)] public decimal Value { get; set; }
    [Key(4)] public int Level { get; set; }
}

/// <summary>A bonus that can be placed on a node.</summary>
[Record]
public sealed class PointOfInterest
{
    [Key(0)] public string? Id { get; set; }

    /// <summary>0 while it is not placed.</summary>
    [Key(1)] public int NodeId { get; set; }

    /// <summary>Empty for any team.</summary>
    [Key(2)] public string? OwnerTeam { get; set; }
    [Key(3)] public TimeSpan BonusTime { get; set; }
    [Key(4)] public TimeSpan DeployCooldown { get; set; }
    [Key(5)] public DateTime BonusExpiryDate { get; set; }
    [Key(6)] public DateTime NextDeploy { get; set; }

    /// <summary>Above 0, only the general of that level may place it.</summary>
    [Key(7)] public int GeneralLevel { get; set; }

    /// <summary>The backend places it, and players cannot.</summary>
    [Key(8)] public bool Auto { get; set; }
    [Key(9)] public PointOfInterestBonus[]? Bonuses { get; set; }
    [Key(10)] public string? Type { get; set; }
}

/// <summary>One effect of a point of interest.</summary>
[Record]
public sealed class PointOfInterestBonus
{
    [Key(0)] public string? ClientType { get; set; }
    [Key(1)] public PointOfInterestServerLogic ServerType { get; set; }
    [Key(2)] public decimal Value { get; set; }
}

/// <summary>A quest on a node, drawn by weight among those of its level.</summary>
[Record]
public sealed class NodeQuest
{
    [Key(0)] public string? Id { get; set; }
    [Key(1)] public int QuestLevel { get; set; }
    [Key(2)] public string? ClientType { get; set; }
    [Key(3)] public bool Auto { get; set; }
    [Key(4)] public TimeSpan ActiveTime { get; set; }
    [Key(5)] public TimeSpan DeployCooldown { get; set; }
    [Key(6)] public string? RewardId { get; set; }
    [Key(7)] public int Weight { get; set; }
}

/// <summary>One player in a conflict.</summary>
[Record]
public sealed class PlayerState()
{
    /// <summary>A player who registers now.</summary>
    public PlayerState(TimeProvider time) : this() => RegisterTime = time.GetUtcNow().UtcDateTime;

    [Key(0)] public string? Id { get; set; }
    [Key(1)] public string? ConflictId { get; set; }
    [Key(2)] public string? TeamId { get; set; }
    [Key(3)] public int WinPoints { get; set; }
    [Key(4)] public int DonationPoints { get; set; }
    [Key(5)] public int GeneralLevel { get; set; }
    [Key(7)] public DonationBonus[] DonationBonuses { get; set; } = [];
    [Key(8)] public DateTime RegisterTime { get; set; }
    [Key(9)] public string? Name { get; set; }
}

/// <summary>One team in a conflict.</summary>
[Record]
public sealed class TeamState
{
    [Key(0)] public string? Id { get; set; }
    [Key(1)] public int WinPoints { get; set; }
    [Key(2)] public int ResultPoints { get; set; }
    [Key(3)] public int DonationPoints { get; set; }
    [Key(4)] public DonationBonus[] DonationBonuses { get; set; } = [];
}

/// <summary>The size of each team. The three arrays have one entry per team.</summary>
[Record]
public sealed class TeamPlayersStat
{
    [Key(0)] public string? ConflictId { get; set; }
    [Key(1)] public string[]? Teams { get; set; }
    [Key(2)] public int[]? PlayersCount { get; set; }
    [Key(3)] public int[]? GeneralsCount { get; set; }
}
