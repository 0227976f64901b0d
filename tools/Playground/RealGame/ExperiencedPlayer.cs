using System.Net;
using Brakmoor.Client.Core;
using Brakmoor.Client.Match;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Backend;
using Brakmoor.Testing;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground.RealGame;

/// <summary>Makes the saves of players who are past the tutorials and the battles against bots alone, and so may meet others.</summary>
internal static class ExperiencedPlayer
{
    /// <param name="servicesFolder">The data folder of the services that the players will join. These must not be running yet.</param>
    /// <param name="dataFolders">One for each player.</param>
    public static void SaveEach(string servicesFolder, IEnumerable<string> dataFolders)
    {
        using var services = new RunningServices(TimeProvider.System);
        services.Options = ServicesOptions.Standalone(servicesFolder, services, TimeProvider.System) with
        {
            BindAddress = IPAddress.Loopback,
            StateFactory = new ExperiencedPlayers(),
        };
        services.Start();
        foreach (string folder in dataFolders)
            Save(services.Address, folder);
    }

    private static void Save(ServerAddress server, string dataFolder)
    {
        using var game = new RunningGame { Launch = new LaunchOptions { Server = server } };
        game.Start().Time.Skip(TimeProvider.System.GetUtcNow() - game.Time.GetUtcNow());
        game.RunTo(SceneType.Menu);
        var rewards = game.Get<BattleRewardService>();
        for (int battle = 0; battle < FirstPlayerExperienceConfig.Instance.BotOnlyBattles; battle++)
        {
            rewards.ScheduleSkipPenalty();
            rewards.PrepareReward(new BattlePerformance(0, 0, IsAlive: false), isVictory: false);
            rewards.FinishBattle();
            rewards.ConfirmReward();
        }

        game.RunFor(3);
        game.Close();
        CopyFiles(game.DataFolder, dataFolder);
    }

    private static void CopyFiles(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (string file in Directory.GetFiles(from))
            File.Copy(file, System.IO.Path.Combine(to, System.IO.Path.GetFileName(file)));
    }
}
