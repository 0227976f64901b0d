namespace Brakmoor.ContentTool;

/// <summary>Runs all rules, and says how much content there is and what is wrong with it.</summary>
public static class CheckReport
{
    private static readonly Action<GameContent, Findings>[] Rules =
    [
        FileRules.Check, StatRules.Check, ItemRules.Check, GarageRules.Check, ShopRules.Check, ProgressRules.Check, EventRules.Check, StartRules.Check,
        NameRules.Check, TextRules.Check, LookRules.Check,
    ];

    public static IReadOnlyList<string> Find(GameContent book)
    {
        Findings findings = new();
        foreach (var rule in Rules)
        {
            try
            {
                rule(book, findings);
            }
            catch (Exception failure)
                when (failure is InvalidOperationException or KeyNotFoundException or ArgumentException or FormatException)
            {
                // A mistake that one rule has found can stop the next one.
                findings.Add($"{rule.Method.DeclaringType?.Name} could not go on: {failure.Message}");
            }
        }
        return findings.Texts;
    }

    /// <returns>Whether all is well.</returns>
    public static bool Print(GameContent book)
    {
        int rows = DefinitionPage.All.Sum(page => page.RowsIn(book.Pages).Count);
        Console.WriteLine($"{DefinitionPage.All.Count} pages, {rows} rows, {book.Texts.Count} texts");

        var findings = Find(book);
        foreach (string finding in findings)
            Console.WriteLine(finding);
        Console.WriteLine(findings.Count == 0 ? "no findings" : $"{findings.Count} findings");
        return findings.Count == 0;
    }
}
