namespace Brakmoor.Shared.Serialization;

/// <summary>The only exception that reading throws for malformed data.</summary>
public sealed class RecordFormatException(string message, Exception? cause = null) : FormatException(message, cause);
