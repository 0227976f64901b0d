namespace Brakmoor.Shared.Serialization;

/// <summary>The one error that reading raises for bytes that do not hold the expected value, however they are damaged.</summary>
public sealed class RecordFormatException(string message, Exception? cause = null) : FormatException(message, cause);
