using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Engine.Platform;
using Brakmoor.Engine.Rendering;

string dataFolder = Desktop.DataFolder(Game.Name);
World world;
using (new LogFile(dataFolder, TimeProvider.System))
{
    AppDomain.CurrentDomain.UnhandledException += (_, crash) => EngineLog.Error($"The game has crashed: {crash.ExceptionObject}");
    EngineLog.Info($"{Game.Name} {Game.Version}");
    Bakery.Shared = new Bakery(System.IO.Path.Combine(dataFolder, "baked"));
    world = GameWorld.Create(dataFolder);
    Preparations.Begin(world.Resources);

    // Closing the window ends the world, which is when everything is saved.
    using var window = Window.Open(world, Game.Name, 1280, 720);
    if (window == null)
        return 1;

    Game.Start(world, TimeProvider.System);
    window.Run();
}

if (world.Application.WantsToRestart && Environment.ProcessPath is { } program)
    Process.Start(program, args).Dispose();
return 0;
