/*
 * Picks pictures, a console run or a window from the command line, and hands the result of that
 * call back as the exit code.
 */
using Brakmoor.Playground;

// The arms are tried from the top, so a run wins over a page of the same name. A page name
// followed by further arguments ends in the usage text.
return args switch
{
    ["--pictures", var folder, .. var names] => Viewer.TakePictures(folder, names),
    [var name, .. var rest] when ConsoleRun.Find(name) is { } run => Start(run, rest),
    [] => Viewer.Show(null),
    [var name] when Page.Find(name) is { } page => Viewer.Show(page),
    _ => ShowUsage(),
};

static int Start(ConsoleRun run, string[] arguments)
{
    int exitCode = run.Start(arguments);
    // Only wrong arguments bring up the usage line; other exit codes pass through silently.
    if (exitCode == ConsoleRun.WrongArguments)
        Console.Error.WriteLine($"Usage: {run.Usage}");
    return exitCode;
}

static int ShowUsage()
{
    Console.WriteLine($"""
        [PAGE]                       a window; Page Up and Page Down turn the pages
        --pictures FOLDER [PAGE …]   draws each page once and leaves a PNG of it
        RUN [ARGUMENT …]             a run on the console

        Pages: {string.Join(", ", Page.All.Select(page => page.Name))}

        Runs:
          {string.Join("\n  ", ConsoleRun.All.Select(run => run.Usage))}
        """);
    return ConsoleRun.WrongArguments;
}
