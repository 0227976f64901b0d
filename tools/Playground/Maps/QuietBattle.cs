using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Physics;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Playground.Maps;

/// <summary>A battle against one enemy who stands still. No point can be taken, so it does not end.</summary>
internal static class QuietBattle
{
    /// <param name="suspension">If given, all the player's vehicles get it.</param>
    public static RunningBattle Enter(RunningGame game, SceneType map, string? suspension = null)
    {
        var battle = RunningBattle.Enter(game, new BattlePlan { Map = map, Seed = 1, Change = Prepare }).RunToStart();
        game.RunUntil(() => battle.Vehicles.Count == battle.Match.PlayersData.Length).Step();
        foreach (var bot in game.World.FindAll<BotAIController>())
            bot.RemoveComponentNow();
        foreach (var point in game.World.FindAll<ControlPointView>())
            point.SceneObject.Require<Collider>().IsEnabled = false;
        return battle;

        void Prepare(MatchData match)
        {
            var own = match.PlayersData.First(player => !player.IsBot);
            match.PlayersData = [own, match.PlayersData.First(player => player.TeamIndex != own.TeamIndex)];
            foreach (var vehicle in own.Vehicles)
                vehicle.SuspensionId = suspension ?? vehicle.SuspensionId;
        }
    }
}
