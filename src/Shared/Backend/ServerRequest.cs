using S;

namespace MorvelLib.ServerShared;

/// <summary>A request as the backend holds it once it is unpacked.</summary>
[Record]
public sealed class ServerRequest
{
    [Key(1)] public Request? Request { get; set; }
    [Key(2)] public byte[]? Data { get; set; }
    [Key(3)] public byte[]? State { get; set; }
    [Key(4)] public string? HostAddr { get; set; }
}
