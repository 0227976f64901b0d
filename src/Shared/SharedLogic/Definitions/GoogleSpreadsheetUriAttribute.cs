namespace MorvelLib.Serialization;

/// <summary>Names the spreadsheet that a class of definitions is taken from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GoogleSpreadsheetUriAttribute(string uri, string? copyTo = null) : Attribute
{
    public string Uri { get; } = uri;

    public string? CopyTo { get; } = copyTo;
}
