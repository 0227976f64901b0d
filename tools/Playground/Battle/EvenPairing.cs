using Brakmoor.Client.Features;
using Brakmoor.Testing;
using Common.Core.Features.BotGeneration;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Playground;

/// <summary>
/// Two teams of full strength. A series goes up the leagues, and plays each pairing from both sides,
/// so that only the map can favour one.
/// </summary>
internal sealed record EvenPairing(int Number) : BotPairing
{
    private const int Leagues = 15, DivisionsInLeague = 3;
    private const int SiegePoints = 1000;

    private static readonly BotsCoefficients SiegeStrength = new(HealthCoefficient: 4, DamageCoefficient: 1);

    private int Pair => Number / 2;
    private int League => 1 + Pair % Leagues;

    /// <summary>The tier of a player who has come so far, and the number of their vehicles.</summary>
    private int Stage => 1 + (League - 1) / DivisionsInLeague;

    /// <summary>By the leagues' rules a battle is over long before its time: the last of each round is made to last.</summary>
    private bool IsSiege => League == Leagues;

    public override BattlePlan PlanFor(RunningGame game) =>
        new() { IsUnattended = true, Seed = Pair, Change = match => Arrange(match, game) };

    public override string ToString() => $"battle {Number,3}, {(IsSiege ? "siege" : $"league {League}"),-9}";

    private void Arrange(MatchData match, RunningGame game)
    {
        var own = match.PlayersData[0];
        own.IsBot = false;

        // The bot that mirrors a player has a deck like theirs; this gives the player a deck that fits the league.
        var model = own.Vehicles[0];
        model.ChassisTier = Stage;
        own.Vehicles = [.. Enumerable.Repeat(model, Stage)];
        GenerateBots(match, game);
        own.Vehicles = match.PlayersData.First(player => player.TeamIndex != own.TeamIndex).Vehicles;
        foreach (var vehicle in own.Vehicles)
        {
            vehicle.VehicleId = $"{own.UserId}_{vehicle.VehicleId}";
            vehicle.Abilities = [];
        }

        GenerateBots(match, game);

        own.IsBot = true;
        match.GameModeParameter = IsSiege ? SiegePoints : game.Get<LeagueService>().GetLeagueDef(League)!.CapturePoints;
        foreach (var player in match.PlayersData)
            player.TeamIndex ^= (byte)(Number % 2);
    }

    private void GenerateBots(MatchData match, RunningGame game)
    {
        foreach (var bot in match.PlayersData.Where(player => player.IsBot))
            bot.Vehicles = [];

        var strength = IsSiege ? SiegeStrength : BotsCoefficients.Full;
        string ownId = match.PlayersData[0].UserId;
        game.Get<BotGenerationService>().FillBotsData(ownId, match, League, strength, strength, useTutorialNames: false);
    }
}
