namespace S;

/// <summary>What the backend reports, as JSON, when its replay ends in another state than the client's.</summary>
public sealed record HashMismatchInfo(string? Commands, string? Client, string? Server);
