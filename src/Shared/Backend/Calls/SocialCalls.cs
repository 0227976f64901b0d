namespace S;

/// <summary>Binds the player's id on a social service to the profile. If forced, takes it from another profile.</summary>
[Record]
public sealed class SetFacebookIdRequest
{
    [Key(1)] public string? FacebookId { get; set; }
    [Key(2)] public bool Forced { get; set; }
}

/// <summary>Whether the social id was bound.</summary>
[Record]
public sealed class SetFacebookIdResponse
{
    [Key(1)] public bool Success { get; set; }

    /// <summary>After a refusal, the player who holds the id.</summary>
    [Key(2)] public byte[]? NewPlayerId { get; set; }
}

/// <summary>Asks for the profile that a social id is bound to.</summary>
[Record]
public sealed class GetProfileByFacebookIdRequest
{
    [Key(2)] public string? FacebookId { get; set; }
    [Key(6)] public byte[]? PlayerId { get; set; }
}

/// <summary>The profile of a social id, if there is one.</summary>
[Record]
public sealed class GetProfileByFacebookIdResponse
{
    [Key(1)] public string? FacebookId { get; set; }
    [Key(2)] public byte[]? Profile { get; set; }
    [Key(3)] public GetProfileByFacebookIdCode ResultCode { get; set; }
}

/// <summary>Asks for some other players.</summary>
[Record]
public sealed class GetRandomUserIds
{
    [Key(1)] public List<string>? IgnoreFacebookIds { get; set; }
    [Key(2)] public List<byte[]>? IgnorePlayerIds { get; set; }
}

/// <summary>Some other players.</summary>
[Record]
public sealed class GetRandomUserIdsResponse
{
    [Key(1)] public List<int>? UserIds { get; set; }
}

/// <summary>Whether a social id led to a profile.</summary>
public enum GetProfileByFacebookIdCode
{
    OK = 0,
    FACEBOOK_ID_NOT_FOUND = 1,
    USER_PROGRESS_NOT_FOUND = 2,
}
