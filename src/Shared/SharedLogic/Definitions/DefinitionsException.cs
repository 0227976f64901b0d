namespace MorvelLib.SharedLogic;

/// <summary>A fault in a table, with the place where a designer finds it.</summary>
public sealed class DefinitionsException(
    string problem, string? page = null, int? row = null, string? member = null, Exception? cause = null)
    : Exception(problem, cause)
{
    public string Problem { get; } = problem;

    public string? Page { get; } = page;

    /// <summary>Counted from 1.</summary>
    public int? Row { get; } = row;

    public string? Member { get; } = member;

    public override string Message =>
        $"Page \"{Page}\"{(Row is null ? "" : $", row {Row}")}{(Member is null ? "" : $", member {Member}")}: {Problem}";
}
