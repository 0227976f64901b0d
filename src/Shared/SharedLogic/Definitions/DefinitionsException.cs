namespace MorvelLib.SharedLogic;

/// <summary>An error in a table, with its page and either its line or its row and member.</summary>
public sealed class DefinitionsException(
    string problem, string? page = null, int? row = null, string? member = null, int? line = null, Exception? cause = null)
    : Exception(problem, cause)
{
    public string Problem { get; } = problem;

    public string? Page { get; } = page;

    /// <summary>One-based.</summary>
    public int? Row { get; } = row;

    public string? Member { get; } = member;

    /// <summary>One-based. Unknown if the row is known.</summary>
    public int? Line { get; } = line;

    public override string Message => $"Page \"{Page}\"{Part("line", Line)}{Part("row", Row)}{Part("member", Member)}: {Problem}";

    private static string Part(string name, object? value) => value is null ? "" : $", {name} {value}";
}
