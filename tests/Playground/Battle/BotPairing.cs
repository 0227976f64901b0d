using Brakmoor.Client.Features;
using Brakmoor.Testing;
using Common.Core.Features.BotGeneration;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground;

/// <summary>The twelve bots of one battle in a series, and the rules that they play by.</summary>
/// <param name="League">A player that far on has better vehicles, and more of them; so have the bots.</param>
/// <param name="SwapsSides">The player's team starts in the north.</param>
internal sealed record BotPairing(int Seed, int League, bool SwapsSides)
{
    private const int Leagues = 15, DivisionsInLeague = 3;

    /// <summary>In place of the league's.</summary>
    public int? PointsLimit { get; private init; }

    /// <summary>A bot of full strength drives a new player's vehicle among the weakened bots of the first battle.</summary>
    public bool IsFirstBattle { get; private init; }

    public byte OwnTeam => SwapsSides ? (byte)1 : (byte)0;

    private int Stage => 1 + (League - 1) / DivisionsInLeague;

    /// <summary>
    /// Goes up the leagues, and plays each pairing from both sides, so that only the map can favour one. By the leagues' limits the
    /// time hardly ever runs out: the top league's battles go to the highest limit that a room knows.
    /// </summary>
    public static BotPairing Even(int number)
    {
        int pair = number / 2, league = 1 + pair % Leagues;
        return new BotPairing(Seed: pair, league, SwapsSides: number % 2 == 1) { PointsLimit = league == Leagues ? 1000 : null };
    }

    public static BotPairing First(int number) => new(Seed: number, League: 1, SwapsSides: false) { IsFirstBattle = true };

    public BattlePlan PlanFor(RunningGame game) => IsFirstBattle
        ? new BattlePlan { IsUnattended = true, Seed = Seed }
        : BattlePlan.BotsOnly with { Seed = Seed, Change = match => Arrange(match, game) };

    private void Arrange(MatchData match, RunningGame game)
    {
        var own = match.PlayersData[0];
        own.IsBot = false;

        // The bot that mirrors a player has a deck like theirs: that is how the player comes by one that fits the league.
        var model = own.Vehicles[0];
        model.ChassisTier = Stage;
        own.Vehicles = [.. Enumerable.Repeat(model, Stage)];
        GenerateBots(match, game);
        own.Vehicles = match.PlayersData.First(player => player.TeamIndex != own.TeamIndex).Vehicles;
        own.Vehicles.ForEach(vehicle => vehicle.VehicleId = $"{own.UserId}_{vehicle.VehicleId}");
        GenerateBots(match, game);

        own.IsBot = true;
        match.GameModeParameter = PointsLimit ?? game.Get<LeagueService>().GetLeagueDef(League)!.CapturePoints;
        foreach (var player in match.PlayersData)
            player.TeamIndex ^= OwnTeam;
    }

    private void GenerateBots(MatchData match, RunningGame game)
    {
        foreach (var bot in match.PlayersData.Where(player => player.IsBot))
            bot.Vehicles = [];

        var full = BotsCoefficients.Full;
        game.Get<BotGenerationService>().FillBotsData(match.PlayersData[0].UserId, match, League, full, full, useTutorialNames: false);
    }
}
