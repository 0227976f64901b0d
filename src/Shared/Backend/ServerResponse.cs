using S;

namespace MorvelLib.ServerShared;

/// <summary>The outcome of a call, before the backend packs it into an envelope.</summary>
public sealed record ServerResponse(ResponseCode ResponseCode = ResponseCode.OK)
{
    public Guid PlayerId { get; init; }

    public byte[]? Data { get; init; }

    public byte[]? ActualUserProfile { get; init; }

    public string? DebugInfo { get; init; }

    /// <summary>A success whose data is a response record.</summary>
    public static ServerResponse With<T>(T record) => new() { Data = RecordSerializer.Serialize(record) };
}
