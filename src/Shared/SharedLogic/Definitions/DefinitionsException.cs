namespace MorvelLib.SharedLogic;

/// <summary>An error in a table, with its page, row and member.</summary>
public sealed class DefinitionsException(
    string problem, string? page = null, int? row = null, string? member = null, Exception? cause = null)
    : Exception(problem, cause)
{
    public string Problem { get; } = problem;

    public string? Page { get; } = page;

    /// <summary>One-based.</summary>
    public int? Row { get; } = row;

    public string? Member { get; } = member;

    public override string Message =>
        $"Page \"{Page}\"{(Row is null ? "" : $", row {Row}")}{(Member is null ? "" : $", member {Member}")}: {Problem}";
}
