using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Testing;

/// <summary>All that a battle may change about a player, at one moment.</summary>
public sealed record Ledger(int Battles, int Rating, long Coins, int Level, int Experience, bool IsAnythingPending)
{
    public static Ledger Of(RunningGame game) => new(
        game.Get<BattleRewardService>().BattlesCount,
        game.Get<LeagueService>().CurrentRating,
        game.Get<CurrencyModule>().GetCurrentCurrency(ItemsConstants.CurrencySoft),
        game.Get<AccountExperienceModule>().CurrentLevel,
        game.Get<AccountExperienceModule>().AccumulatedExperience,
        game.Get<BattleRewardModule>().RewardPending || game.Get<BattleStatisticsModule>().BattleFinishPending);
}
