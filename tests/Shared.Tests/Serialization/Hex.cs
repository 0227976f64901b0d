namespace Brakmoor.Shared.Tests.Serialization;

/// <summary>Bytes as tests write them: hexadecimal digits, with blanks wherever they help.</summary>
internal static class Hex
{
    public static byte[] Bytes(string digits) => Convert.FromHexString(digits.Replace(" ", ""));

    public static string Times(int count, string digits) => string.Concat(Enumerable.Repeat(digits, count));
}
