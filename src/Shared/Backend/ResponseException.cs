namespace S;

/// <summary>A refusal that the backend answers with a code of its own; it propagates out of a command unwrapped.</summary>
public sealed class ResponseException(ResponseCode responseCode, string? debugMessage = null)
    : Exception(debugMessage is null ? $"{responseCode}" : $"{responseCode}: {debugMessage}")
{
    public ResponseCode ResponseCode { get; } = responseCode;

    public string? DebugMessage { get; } = debugMessage;
}
