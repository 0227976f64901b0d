namespace MorvelLib.SharedLogic.Modules;

/// <summary>The kinds of holiday. Each has its own ladder of rewards.</summary>
public enum HolidayType
{
    None = 0,
    Halloween = 1,
    NewYear = 2,
    China = 3,
    Easter = 4,
    J4 = 5,
    DRace = 6,
}

/// <summary>A holiday from the start of one day to the start of another, both written day/month/year.</summary>
public sealed record HolidayEventDef
{
    public string IdEvent { get; init; } = "";
    public HolidayType Type { get; init; }
    public int FreePoints { get; init; }
    public int FreePointsSecondsOfRepeat { get; init; }
    public string StartTime { get; init; } = "";
    public string EndTime { get; init; } = "";

    /// <summary>Null means the common holiday currency.</summary>
    public string? CurrencyId { get; init; }

    public DateTime StartTimeParsed => LenientText.ToDate(StartTime);
    public DateTime EndTimeParsed => LenientText.ToDate(EndTime);
}

/// <summary>One item of a step. Rows of one type with the same cost make one step.</summary>
public sealed record HolidayRewardDef
{
    public HolidayType EventType { get; init; }
    public int Cost { get; init; }
    public string ItemId { get; init; } = "";
    public int Count { get; init; }
}

/// <summary>Holiday currency that comes with a purchase for money.</summary>
public sealed record HolidayInappPointsDef
{
    public string InappId { get; init; } = "";
    public int Count { get; init; }
    public bool ShowRewardWindow { get; init; }

    /// <summary>The holiday currency that the row is for. Empty or "DEFAULT" matches any.</summary>
    public string? CurrencyId { get; init; }
}
