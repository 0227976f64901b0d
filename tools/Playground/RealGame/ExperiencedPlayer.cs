using Brakmoor.Client.Core;
using Brakmoor.Client.Match;
using Brakmoor.Shared.Backend;
using Brakmoor.Testing;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground.RealGame;

/// <summary>Makes the save of a player who is past the tutorials and the battles against bots alone, and so may meet others.</summary>
internal static class ExperiencedPlayer
{
    public static void Save(ServerAddress server, string dataFolder)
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
