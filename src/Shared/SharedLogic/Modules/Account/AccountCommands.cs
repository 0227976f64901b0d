namespace S;

[Record]
public sealed class AccountExperienceModule_LevelAnnounced
{
    [Key(1)] public int level { get; set; }
}

[Record]
public sealed class AccountInfoModule_UpdatePlatform
{
    [Key(1)] public PlatformId platformId { get; set; }
}

[Record]
public sealed class AccountInfoModule_IncrementLogin
{
    [Key(1)] public string? applicationVersion { get; set; }
}

[Record]
public sealed class AccountInfoModule_NewSessionStarted;

[Record]
public sealed class AccountInfoModule_ApplicationVersionInfoViewed
{
    [Key(1)] public string? version { get; set; }
}

[Record]
public sealed class AccountInfoModule_SetLastSessionTime
{
    [Key(1)] public int inGameTimeMs { get; set; }
}

[Record]
public sealed class AccountInfoModule_SetUsername
{
    [Key(1)] public string? username { get; set; }
    [Key(2)] public bool userAction { get; set; }
}

[Record]
public sealed class AccountInfoModule_SetRateUsState
{
    [Key(1)] public int state { get; set; }
}

[Record]
public sealed class AccountInfoModule_SetAllModulesToDefaultState;
