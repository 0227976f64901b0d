/*
 * Works out what a battle earns and keeps it in State until it is paid. The commands run in order:
 * ScheduleReward stores the amounts, DoubleReward may raise them, and GiveReward pays and clears
 * them. GetRewardSummary combines the performance, the player's division, the perks' bonuses and
 * the holiday currency. The battle's result goes to BattleStatisticsModule, which counts it in a
 * command of its own.
 */
using CommonProtocol.Constants;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Calculates a battle's reward, holds it while the player may double it, and then grants it.</summary>
public sealed class BattleRewardModule : SharedLogicModule<BattleRewardModuleState>, IPerkAttackPoint<RatingRewardAmountPerk>
{
    private const float PoorPerformance = 0.4f;
    private const float GoodPerformance = 0.6f;
    private const float MiddlingCoefficient = 0.8f;
    private const float LargestRatingChange = 30;
    private const int SoftCurrencyUnit = 100;

    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly LeagueModule _LeagueModule = null!;
    [Dependency] private readonly BattleStatisticsModule _BattleStatisticsModule = null!;
    [Dependency] private readonly HolidayRewardModule _HolidayRewardModule = null!;

    // Summed each time: in floating point, adding and then subtracting a bonus does not always give exactly 1.
    private readonly List<float> _arenaBonuses = [];

    public BattleRewardModule() => BattleRewardGiven = new(ScheduledActionCaller);

    /// <summary>A loss of rating is listed with its positive amount.</summary>
    public ScheduledAction<List<InventoryItemData>> BattleRewardGiven { get; }

    /// <summary>
    /// A rated battle is pending even with a rating change of 0, while an unrated one that earned
    /// nothing is not.
    /// </summary>
    public bool RewardPending => State.ScheduledRewards is { Count: > 0 };

    /// <summary>
    /// Bonuses add up and do not multiply: 0.1 and 0.25 give 1.35.
    /// </summary>
    private float ArenaSoftRewardMultiplier => _arenaBonuses.Aggregate(1f, (multiplier, bonus) => multiplier + bonus);

    public void AttachPerk(RatingRewardAmountPerk perk) => _arenaBonuses.Add(perk.ArenaRewardBonusAmount);

    /// <summary>
    /// Removes a single equal entry, so another perk with the same bonus keeps its effect. The perk
    /// must report the same amount as when it was attached.
    /// </summary>
    public void DetachPerk(RatingRewardAmountPerk perk) => _arenaBonuses.Remove(perk.ArenaRewardBonusAmount);

    /// <summary>Replaces a reward that was never given.</summary>
    [SharedCommand]
    private BattleRewardSummary ScheduleReward(BattleStatisticsPackage battleScore)
    {
        var summary = GetRewardSummary(battleScore);
        InventoryItemData[] amounts =
        [
            new(ItemsConstants.Experience, summary.Normal.XPReward),
            new(ItemsConstants.CurrencySoft, summary.Normal.SoftReward),
            new(ItemsConstants.CurrencyHard, summary.Normal.HardReward),
            new(ItemsConstants.CurrencyKeys, summary.Normal.KeysReward),
            new(_HolidayRewardModule.HolidayCurrencyId, summary.Normal.HolidayPointsReward),
        ];

        ClearReward();
        // Added apart from the other amounts, because a loss is negative and the filter below
        // would drop it.
        if (summary.LeagueChangeForecast.RatingOffset is { } ratingOffset)
            State.ScheduledRewards.Add(new InventoryItemData(ItemsConstants.LeagueRating, ratingOffset));
        State.ScheduledRewards.AddRange(amounts.Where(item => item.Count > 0));
        // Null means that the battle was left, so there is no result to count.
        if (battleScore.IsVictory is { } victory)
            _BattleStatisticsModule.ScheduleBattleResult(victory);
        return summary;
    }

    /// <summary>Doubles the pending reward, once. The rating is never doubled.</summary>
    [SharedCommand]
    private void DoubleReward()
    {
        if (!RewardPending || State.ScheduledRewardDoubled)
            return;

        State.ScheduledRewardDoubled = true;
        // Doubles the same amounts as BattleRewardDescription.Times, so the payment agrees with
        // the Doubled part of the summary.
        State.ScheduledRewards = State.ScheduledRewards.ConvertAll(item =>
            item.ItemId == ItemsConstants.LeagueRating ? item : item with { Count = item.Count * 2 });
    }

    [SharedCommand]
    private void GiveReward()
    {
        if (!RewardPending)
            return;

        foreach (var item in State.ScheduledRewards)
        {
            // Only a rating loss is negative. Removal takes a positive count: -12 becomes a
            // removal of 12.
            if (item.Count >= 0)
                _ItemRoutingModule.AddItem(item, null);
            else
                _ItemRoutingModule.RemoveItem(WithoutSign(item), null);
        }
        // ConvertAll makes a new list, so the event keeps its items when the reward is cleared.
        BattleRewardGiven.Schedule(State.ScheduledRewards.ConvertAll(WithoutSign));
        ClearReward();
    }

    /// <summary>Has side effects: the roll for holiday currency draws random numbers and is saved.</summary>
    internal BattleRewardSummary GetRewardSummary(BattleStatisticsPackage battleScore)
    {
        float performance = battleScore.BattlePerformanceValue / (float)BattleStatisticsPackage.ValueMultiplier;
        var division = _LeagueModule.GetLeagueInfo(_LeagueModule.CurrentLeague);
        var normal = Describe(division, GetRewardCoefficient(performance), battleScore.IsRating);
        // Must come before Times(2) below, or the doubled reward would lack the holiday currency.
        _HolidayRewardModule.AddHolidayPointsToReward(normal, battleScore);
        return new BattleRewardSummary
        {
            Normal = normal,
            Doubled = normal.Times(2),
            LeagueChangeForecast = battleScore.IsRating
                ? ForecastRating(division, performance, battleScore.IsVictory == true)
                : new LeagueChangeForecast { RatingValue = _LeagueModule.CurrentRating },
        };
    }

    private void ClearReward()
    {
        State.ScheduledRewards = [];
        State.ScheduledRewardDoubled = false;
    }

    // The order of the single-precision products is part of the rules: the backend must get the same integers.
    private BattleRewardDescription Describe(DivisionDef division, float coefficient, bool isRating)
    {
        float experienceShare = isRating ? 1 : division.CasualRewardCoeff;
        // The perks' bonuses count in rated battles only; a casual battle uses the division's
        // coefficient instead.
        float softShare = isRating ? ArenaSoftRewardMultiplier : division.CasualRewardCoeff;
        return new BattleRewardDescription
        {
            XPReward = MorvelMathf.RoundToInt(coefficient * division.VictoryXPReward * experienceShare),
            SoftReward = RoundSoftCurrency(coefficient * division.VictorySoftReward * softShare),
            KeysReward = isRating ? MorvelMathf.RoundToInt(coefficient * division.RatingKeysReward) : 0,
        };
    }

    /// <summary>
    /// Maps merit from 0 to 1 onto a change from -30 to 30: 0.75 gives 15 and 0.5 gives 0. A
    /// victory gains at least 1, so a merit of 0.4 gives 1 instead of -6. A defeat with high merit
    /// can still gain.
    /// </summary>
    private LeagueChangeForecast ForecastRating(DivisionDef division, float performance, bool victory)
    {
        float merit = MorvelMathf.Clamp01(division.BattlePerformanceMultiplier * performance);
        float change = merit * (2 * LargestRatingChange) - LargestRatingChange;
        if (victory)
            change = MorvelMathf.Clamp(change, 1, LargestRatingChange);

        int rating = _LeagueModule.CurrentRating.AddSaturating(MorvelMathf.RoundToInt(change));
        // The loss is cut so that the rating stops at 0: at a rating of 5, a change of -18 would
        // lead to -13, so the offset becomes -18 + 13 = -5.
        return new LeagueChangeForecast
        {
            RatingOffset = MorvelMathf.RoundToInt(rating < 0 ? change - rating : change),
            RatingValue = Math.Max(0, rating),
        };
    }

    private static InventoryItemData WithoutSign(InventoryItemData item) => item with { Count = Math.Abs(item.Count) };

    /// <summary>
    /// Up to 0.4 the performance is itself the coefficient, then it jumps: 0.4 gives 0.4, 0.5 gives
    /// 0.8, and 0.6 or more gives 1.
    /// </summary>
    private static float GetRewardCoefficient(float performance) => performance switch
    {
        <= PoorPerformance => performance,
        < GoodPerformance => MiddlingCoefficient,
        _ => 1,
    };

    /// <summary>
    /// Rounds to whole hundreds, and halves go to the even hundred: 250 becomes 200, but 350
    /// becomes 400. An amount of 50 or less becomes 0 and is not scheduled.
    /// </summary>
    private static int RoundSoftCurrency(float amount) => (int)Math.Round((double)amount / SoftCurrencyUnit) * SoftCurrencyUnit;
}
