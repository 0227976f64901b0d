using Brakmoor.Playground;

return args switch
{
    ["--pictures", var folder, .. var names] => Viewer.TakePictures(folder, names),
    [var name, .. var rest] when ConsoleRuns.Find(name) is { } run => run(rest),
    [] => Viewer.Show(null),
    [var name] when Page.Find(name) is { } page => Viewer.Show(page),
    _ => Usage(),
};

static int Usage()
{
    Console.WriteLine($"""
        [PAGE]                       a window; Page Up and Page Down turn the pages
        --pictures FOLDER [PAGE …]   draws each page once and leaves a PNG of it
        RUN [ARGUMENT …]             a run on the console

        Pages: {string.Join(", ", Page.All.Select(page => page.Name))}
        Runs:  {string.Join(", ", ConsoleRuns.Names)}
        """);
    return 2;
}
