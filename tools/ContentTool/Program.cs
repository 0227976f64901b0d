using Brakmoor.ContentTool;

const string Usage = """
    Without a command everything is done: write, check, play.
      write                        write the derived pages from the sources
      check                        look for mistakes
      play                         play duels and careers with the present values
      stats                        work out every item at every tier and level, as each build does
      stats <item> <tier> <level>  show what an item can do
    """;

try
{
    if (BrokenFiles.Read(Path.Combine(GameCode.ProjectFolder, "content"), out var mistakes) is { } content)
        return Run(content) ? 0 : 1;

    return Fail(string.Join('\n', mistakes));
}
catch (InvalidDataException mistake)
{
    return Fail($"content: error: {mistake.Message}");
}

bool Run(GameContent book)
{
    switch (args)
    {
        case []:
            book.Write();
            return CheckReport.Print(book) && Play(book);
        case ["write"]:
            book.Write();
            return true;
        case ["check"]:
            return CheckReport.Print(book);
        case ["play"]:
            return Play(book);
        case ["stats"]:
            Console.WriteLine($"{book.Stats.All().Count()} stat configurations follow from the balance tables.");
            return true;
        case ["stats", var item, var tierText, var levelText]
            when int.TryParse(tierText, out int tier) && int.TryParse(levelText, out int level):
            var stats = book.Stats.All().FirstOrDefault(record => (record.Id, record.Tier, record.UpgradeLevel) == (item, tier, level));
            Console.WriteLine(stats == null ? $"There is no {item} at tier {tier}, level {level}." : JsonRows.Line(stats));
            return stats != null;
        default:
            Console.WriteLine(Usage);
            return false;
    }
}

static int Fail(string message)
{
    Console.WriteLine(message);
    return 1;
}

static bool Play(GameContent book)
{
    new DuelReport(book).Print();
    new CareerReport(book).Print();
    return true;
}
