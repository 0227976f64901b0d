namespace MorvelLib.SharedLogic.Modules;

/// <summary>The account level and the progress towards the next one.</summary>
[Record]
public sealed class AccountExperienceModuleState
{
    [Key(0)] public int CurrentLevel { get; set; } = 1;

    /// <summary>Experience earned within the current level.</summary>
    [Key(1)] public int AccumulatedExperience { get; set; }

    /// <summary>0 until the first level that is gained after this began to be saved.</summary>
    [Key(2)] public int AnnouncedLevel { get; set; }
}

/// <summary>A profile's details: its name, its age and how much it has been played.</summary>
[Record]
public sealed class AccountInfoModuleState
{
    [Key(0)] public string Username { get; set; } = "";
    [Key(1)] public bool UsernameChangedByUser { get; set; }
    [Key(2)] public int SessionsCount { get; set; }
    [Key(3)] public int InGameTimeMsUTC { get; set; }
    [Key(4)] public long AccountCreationTick { get; set; }
    [Key(5)] public long LastLoginTick { get; set; }
    [Key(6)] public int LoginCount { get; set; }
    [Key(7)] public int RateUsState { get; set; }
    [Key(8)] public string LastApplicationVersion { get; set; } = AccountInfoModule.DefaultApplicationVersion;
    [Key(9)] public string LastSeenApplicationVersionInfo { get; set; } = AccountInfoModule.DefaultApplicationVersion;
    [Key(10)] public PlatformId PlatformId { get; set; }
}
