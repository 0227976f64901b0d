using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Engine.Platform;

string dataFolder = Desktop.DataFolder(Game.Name);
DesktopRun.Outcome outcome;
using (new LogFile(dataFolder, TimeProvider.System))
{
    AppDomain.CurrentDomain.UnhandledException += (_, crash) => EngineLog.Error($"The game has crashed: {crash.ExceptionObject}");
    EngineLog.Info($"{Game.Name} {Game.Version}");
    outcome = new DesktopRun(dataFolder, TimeProvider.System).Play();
}

// When started as "dotnet Brakmoor.Client.dll", the process is the host and needs the assembly as its first argument.
if (outcome == DesktopRun.Outcome.Restart && Environment.ProcessPath is { } program)
{
    bool isHosted = System.IO.Path.GetFileNameWithoutExtension(program) == "dotnet";
    Process.Start(program, isHosted ? Environment.GetCommandLineArgs() : args).Dispose();
}

return outcome == DesktopRun.Outcome.NoWindow ? 1 : 0;
