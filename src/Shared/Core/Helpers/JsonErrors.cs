using System.Text.Json;
using System.Text.RegularExpressions;

namespace Brakmoor.Shared.Core;

/// <summary>Describes errors in JSON files to the people who edit them. .NET counts lines from 0, editors from 1.</summary>
public static partial class JsonErrors
{
    /// <summary>Returns the problem with its line in front.</summary>
    public static string Describe(this JsonException error) => error.Line is { } line ? $"line {line}: {error.Problem}" : error.Problem;

    extension(JsonException error)
    {
        /// <summary>One-based; null if unknown.</summary>
        public int? Line => (int?)error.LineNumber + 1;

        /// <summary>The member with the mistake; null if unknown.</summary>
        public string? Member => error.Path?.Split('.') is [_, .., var member] ? member : null;

        /// <summary>The message without the position.</summary>
        public string Problem => Position().Replace(error.Message, "");
    }

    [GeneratedRegex(@" (Path: .* \| )?LineNumber: \d+ \| BytePositionInLine: \d+\.$")]
    private static partial Regex Position();
}
