namespace ServerShared.PlayerProfile;

/// <summary>What others may know of a player.</summary>
[Record]
public sealed class ProfileDTO()
{
    /// <summary>A new profile, last updated now.</summary>
    public ProfileDTO(TimeProvider time) : this() => UpdateTime = time.GetUtcNow().UtcDateTime;

    [Key(0)] public Guid PlayerId { get; set; }
    [Key(1)] public DateTime UpdateTime { get; set; }
    [Key(2)] public List<Achievement> Achievements { get; set; } = [];
    [Key(3)] public PlayerTitle? Title { get; set; }
    [Key(4)] public Dictionary<string, string> StrStats { get; set; } = [];
    [Key(5)] public Dictionary<string, long> IntStats { get; set; } = [];
    [Key(6)] public bool IsBot { get; set; }
    [Key(7)] public string? Nick { get; set; }
    [Key(8)] public string? Avatar { get; set; }
    [Key(9)] public string? Country { get; set; }
    [Key(10)] public int Level { get; set; }
    [Key(11)] public DateTime Expiry { get; set; } = DateTime.SpecifyKind(DateTime.MaxValue, DateTimeKind.Utc);
    [Key(12)] public Guid CreatedBy { get; set; }
    [Key(13)] public int Version { get; set; }
    [Key(14)] public Dictionary<string, byte[]> BinStats { get; set; } = [];
}

/// <summary>Something that a player has reached, and when.</summary>
[Record]
public sealed class Achievement
{
    [Key(0)] public DateTime Time { get; set; }
    [Key(1)] public string? DefId { get; set; }
    [Key(2)] public int SlotId { get; set; }
}

/// <summary>The title that a player shows, and since when.</summary>
[Record]
public sealed class PlayerTitle
{
    [Key(0)] public DateTime Time { get; set; }
    [Key(1)] public string? DefId { get; set; }
}

/// <summary>Several profiles as one record.</summary>
[Record]
public sealed class ProfileDTOArray
{
    [Key(0)] public ProfileDTO[]? Array { get; set; }
}
