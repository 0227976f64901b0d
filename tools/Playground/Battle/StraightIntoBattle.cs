using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>A new player's game in a window, already on the map. With "bots", one of twelve bots takes the player's seat.</summary>
public static class StraightIntoBattle
{
    [ConsoleRun("battle")]
    private static int Run(string[] arguments)
    {
        using var game = new RunningGame((1280, 720)).Start();
        if (game.Window is not { } window)
            return 1;

        window.IsDrawn = false;
        RunningBattle.Enter(game.RunTo(Client.Core.SceneType.Menu), arguments is ["bots"] ? BattlePlan.BotsOnly : null);
        window.IsDrawn = true;
        game.World.Application.TargetFrameRate = 60;
        window.Run();
        return game.ReportErrors();
    }
}
