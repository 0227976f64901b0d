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
    return Run(new GameContent(FindContentFolder())) ? 0 : 1;
}
catch (Exception mistake) when (mistake is InvalidDataException or DefinitionsException)
{
    Console.WriteLine($"content: error: {mistake.Message}");
    return 1;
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

static bool Play(GameContent book)
{
    new DuelReport(book).Print();
    new CareerReport(book).Print();
    return true;
}

// The folder that designers edit, not its copy beside the program.
static string FindContentFolder()
{
    DirectoryInfo folder = new(Environment.CurrentDirectory);
    while (!File.Exists(Path.Combine(folder.FullName, "Brakmoor.slnx")))
        folder = folder.Parent ?? throw new InvalidDataException("This tool must be run from within the game's source folder.");
    return Path.Combine(folder.FullName, "content");
}
