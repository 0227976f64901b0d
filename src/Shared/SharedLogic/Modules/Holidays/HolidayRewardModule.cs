namespace MorvelLib.SharedLogic.Modules;

/// <summary>Adds holiday currency to rating battles by chance. Each battle without any raises the chance of the next.</summary>
public sealed class HolidayRewardModule : SharedLogicModule<HolidayRewardModuleState>
{
    private static readonly decimal[] _GenerationChances = [0, 0.25m, 0.5m, 0.75m, 1];
    private static readonly (int Count, decimal Weight)[] _Counts = [(1, 0.4m), (2, 0.3m), (3, 0.2m), (4, 0.05m), (5, 0.05m)];

    [Dependency] private readonly HolidayModule _HolidayModule = null!;
    [Dependency] private readonly RandomModule _RandomModule = null!;

    public string HolidayCurrencyId => _HolidayModule.HolidayCurrencyItemId;

    internal void AddHolidayPointsToReward(BattleRewardDescription reward, BattleStatisticsPackage battle)
    {
        bool foughtToTheEnd = battle is { IsVictory: not null, BattlePerformanceValue: not 0 };
        if (!foughtToTheEnd || !battle.IsRating || !_HolidayModule.EventGivesPoints(CommandTimestamp))
            return;

        if (_RandomModule.Random() > _GenerationChances[Math.Min(State.FailedGenerationsCount, _GenerationChances.Length - 1)])
        {
            State.FailedGenerationsCount++;
            return;
        }

        State.FailedGenerationsCount = 0;
        reward.HolidayPointsReward = RandomElementByWeight(_Counts);
    }

    // Unlike the random module's weighted choice, a draw on the boundary between two elements goes to the earlier one.
    private T RandomElementByWeight<T>((T Element, decimal Weight)[] choices)
    {
        decimal drawn = _RandomModule.Random() * choices.Sum(choice => choice.Weight);
        decimal reached = 0;
        foreach (var (element, weight) in choices)
        {
            reached += weight;
            if (reached >= drawn)
                return element;
        }
        throw new InvalidOperationException("There is nothing to choose from.");
    }
}
