using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Engine.Platform;

if (args is ["--help"])
{
    Explain(LaunchOptions.Usage);
    return 0;
}

LaunchOptions launch;
try
{
    launch = LaunchOptions.Parse(args);
}
catch (FormatException exception)
{
    Explain($"{exception.Message}\n\n{LaunchOptions.Usage}");
    return 2;
}

string dataFolder = launch.DataFolder ?? Desktop.DataFolder(Game.Name);
var run = new DesktopRun(dataFolder, launch, TimeProvider.System);
DesktopRun.Outcome outcome;
using (var folderLock = new DataFolderLock(dataFolder))
    outcome = folderLock.IsTaken ? run.RefuseSecondGame() : Play();

// When started as "dotnet Brakmoor.Client.dll", the process is the host and needs the assembly as its first argument.
if (outcome == DesktopRun.Outcome.Restart && Environment.ProcessPath is { } program)
{
    bool isHosted = System.IO.Path.GetFileNameWithoutExtension(program) == "dotnet";
    Process.Start(program, isHosted ? Environment.GetCommandLineArgs() : args).Dispose();
}

// Everything is saved by now; caches may still be filling in the background.
int exitCode = outcome == DesktopRun.Outcome.NoWindow ? 1 : 0;
Desktop.EndProcess(exitCode);
return exitCode;

void Explain(string text)
{
    Console.WriteLine(text);
    Desktop.Alert(Game.Name, text);
}

DesktopRun.Outcome Play()
{
    using var log = new LogFile(dataFolder, TimeProvider.System);
    AppDomain.CurrentDomain.UnhandledException += (_, crash) => EngineLog.Error($"The game has crashed: {crash.ExceptionObject}");
    EngineLog.Info($"{Game.Name} {Game.Version}");
    return run.Play();
}
