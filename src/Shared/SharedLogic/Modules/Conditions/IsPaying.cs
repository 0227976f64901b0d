using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on how often, how much and how recently the player has paid real money.</summary>
internal sealed class IsPaying : IConditionHandlerSet
{
    [Dependency] private readonly InappsPurchaseModule _payments = null!;
    [Dependency] private readonly AccountInfoModule _account = null!;
    [Dependency] private readonly ISharedLogic _logic = null!;

    /// <summary>Since the account was made, for a player who never paid.</summary>
    private int DaysWithoutPurchase
    {
        get
        {
            var start = _payments.LastPurchaseTicks == 0 ? _account.AccountCreationTime : new DateTime(_payments.LastPurchaseTicks);
            return (int)Math.Round((_logic.CommandTimestamp - start).TotalDays);
        }
    }

    [ConditionHandler("IAPCountMoreThan")]
    private bool IAPCountMoreThan(int count) => _payments.IAPCount > count;

    [ConditionHandler("IAPCountLessThan")]
    private bool IAPCountLessThan(int count) => _payments.IAPCount < count;

    [ConditionHandler("NoIAPPurchaseDaysMoreThan")]
    private bool NoIAPPurchaseDaysMoreThan(int days) => DaysWithoutPurchase > days;

    [ConditionHandler("NoIAPPurchaseDaysLessThan")]
    private bool NoIAPPurchaseDaysLessThan(int days) => DaysWithoutPurchase < days;

    [ConditionHandler("SpendRealPointsMoreThan")]
    private bool SpendRealPointsMoreThan(int points) => _payments.RealPointsSpent > points;

    [ConditionHandler("SpendRealPointsLessThan")]
    private bool SpendRealPointsLessThan(int points) => _payments.RealPointsSpent < points;
}
