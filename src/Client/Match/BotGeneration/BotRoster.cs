/*
 * Fills the vehicle lists of a match's bots in place. Fill first lets each human's vehicle tiers
 * shape one empty bot of the other team, then gives the bots that are still empty about the median
 * human count, and last lets Balance even out the two teams. The order matters, because a bot
 * counts as empty only until it has a vehicle. Each bot is enlisted first, which gives it a name
 * and the garage that its vehicles share.
 */
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Common.Core.Features.BotGeneration;

/// <summary>
/// Decides how many vehicles each bot of a match gets. Every human is mirrored by a bot on the other team;
/// the remaining bots are filled so that both teams have about the same number of lives.
/// </summary>
internal sealed class BotRoster(PlayerData[] players, byte masterTeam, DivisionSettings division, RandomSource random)
{
    private readonly Dictionary<PlayerData, BotGarage> _fillers = [];

    public required BotVehicleFactory Factory { get; init; }
    public required IntRange ChassisLevels { get; init; }
    public required IntRange AbilityLevels { get; init; }
    public required List<string> FreeNames { get; init; }
    public required BotsCoefficients Allied { get; init; }
    public required BotsCoefficients Enemy { get; init; }

    private IEnumerable<PlayerData> Humans => players.Where(player => !player.IsBot);

    /// <summary>
    /// Evaluated anew on each use: a bot drops out once it has a vehicle, so later calls of Mirror
    /// pass over it.
    /// </summary>
    private IEnumerable<PlayerData> EmptyBots => players.Where(player => player is { IsBot: true, Vehicles: [] });

    private int TypicalTier => Median(Humans.SelectMany(human => human.Vehicles).Select(vehicle => vehicle.ChassisTier));

    public void Fill()
    {
        foreach (var human in Humans)
            Mirror(human);

        // Median throws on an empty sequence, so a match needs at least one human even if no bot
        // is left to fill.
        int typicalCount = Median(Humans.Select(human => division.VehiclesCountRange.Clamp(human.Vehicles.Count)));
        foreach (var bot in EmptyBots.ToList())
        {
            _fillers[bot] = Enlist(bot);
            // Clamped again after the random delta: a typical count of 5 and a delta of 1 still
            // give 5 in a range of 1 to 5.
            int count = division.VehiclesCountRange.Clamp(typicalCount + division.VehiclesCountDeltaRange.Draw(random));
            while (bot.Vehicles.Count < count)
                AddVehicle(bot);
        }

        if (_fillers.Count > 0)
            Balance();
    }

    private static int Median(IEnumerable<int> values)
    {
        int[] sorted = [.. values.Order()];
        // With an odd count both indexes meet in the middle; with an even count the two middle
        // values are averaged and rounded down, so 2 and 3 give 2.
        return sorted.Length > 0
            ? (sorted[(sorted.Length - 1) / 2] + sorted[sorted.Length / 2]) / 2
            : throw new InvalidOperationException("Nobody in the match has a vehicle after which the bots' could be made.");
    }

    private void Mirror(PlayerData human)
    {
        // A human gets no mirror when the other team has no empty bot left.
        if (EmptyBots.FirstOrDefault(bot => bot.TeamIndex != human.TeamIndex) is not { } mirror)
            return;

        var garage = Enlist(mirror);
        mirror.Vehicles = human.Vehicles.ConvertAll(vehicle => Factory.Create(LikeTier(vehicle.ChassisTier), garage));
    }

    private BotGarage Enlist(PlayerData bot)
    {
        bot.Nickname = random.Pick(FreeNames);
        FreeNames.Remove(bot.Nickname);
        var abilities = new BotAbilityGenerationDescriptor(bot.UserId, AbilityLevels.X, AbilityLevels.Y);
        return new BotGarage(abilities, bot.TeamIndex == masterTeam ? Allied : Enemy);
    }

    private BotChassisGenerationDescriptor LikeTier(int tier) => new(tier, ChassisLevels.X, ChassisLevels.Y);

    // A mirror bot keeps its human's vehicle count.
    private void AddVehicle(PlayerData bot)
    {
        if (_fillers.TryGetValue(bot, out var garage))
            bot.Vehicles.Add(Factory.Create(LikeTier(TypicalTier), garage));
    }

    private void Balance()
    {
        int imbalance = players.Sum(player => player.TeamIndex == masterTeam ? player.Vehicles.Count : -player.Vehicles.Count);
        // True selects the bots of the team with more vehicles. At an imbalance of -3 the right
        // side is false, so the bots outside the master's team are the ones that match.
        var isOnUpperSide = players.Where(player => player.IsBot).ToLookup(bot => bot.TeamIndex == masterTeam == imbalance >= 0);
        var (fewest, most) = division.VehiclesCountRange;
        // Stops at a difference of 1, which one more step would only turn around: a gap of 3
        // allows two steps.
        for (int gap = Math.Abs(imbalance); gap >= 2; gap--)
        {
            if (isOnUpperSide[true].Where(bot => bot.Vehicles.Count > fewest).MaxBy(ShuffledCount) is { } richest)
                richest.Vehicles.RemoveAt(0);
            else if (isOnUpperSide[false].Where(bot => bot.Vehicles.Count < most).MinBy(ShuffledCount) is { } poorest)
                AddVehicle(poorest);
            else
                return;
        }
    }

    /// <summary>
    /// The random part is at most a half, so it breaks ties between equal counts but never puts a
    /// bot with 2 vehicles above one with 3.
    /// </summary>
    private float ShuffledCount(PlayerData bot) => bot.Vehicles.Count + random.Range(0, 0.5f);
}
