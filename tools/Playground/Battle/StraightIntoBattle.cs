using Brakmoor.Client.Core;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>A new player's game in a window, on the named map. With "bots", one of twelve bots takes the player's seat.</summary>
public static class StraightIntoBattle
{
    [ConsoleRun("battle", "[bots] [MAP]")]
    private static int Run(string[] arguments)
    {
        using var game = new RunningGame((1280, 720)).Start();
        if (game.Window is not { } window)
            return 1;

        window.IsDrawn = false;
        var plan = arguments.Contains("bots") ? BattlePlan.BotsOnly : new BattlePlan();
        RunningBattle.Enter(game.RunTo(SceneType.Menu), plan with { Map = MapArgument.NamedOrMill(arguments)[0] });
        window.IsDrawn = true;
        game.World.Application.TargetFrameRate = 60;
        window.Run();
        return game.ReportErrors();
    }
}
