namespace QVUtils.Sources.Extensions;

/// <summary>The short form of a GUID: its bytes in Base64 without the padding, always 22 characters.</summary>
public static class GuidExtensions
{
    private const string Padding = "==";

    public static string ToShortGuid(this Guid guid) => Convert.ToBase64String(guid.ToByteArray())[..^Padding.Length];

    /// <summary>A string that is not a GUID is returned unchanged.</summary>
    public static string ToShortGuid(this string text) => Guid.TryParse(text, out var guid) ? guid.ToShortGuid() : text;

    public static Guid FromShortGuid(this string shortGuid) => new(Convert.FromBase64String(shortGuid + Padding));

    public static string FromShortGuidToString(this string shortGuid) => shortGuid.FromShortGuid().ToString();
}
