using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on how often, how much and how recently the player has paid real money.</summary>
internal sealed class IsPaying : IConditionHandlerSet
{
    [Dependency] private readonly InappsPurchaseModule _InappsPurchaseModule = null!;
    [Dependency] private readonly AccountInfoModule _AccountInfoModule = null!;
    [Dependency] private readonly ISharedLogic _SharedLogic = null!;

    /// <summary>Since the account was made, for a player who never paid.</summary>
    private int DaysWithoutPurchase
    {
        get
        {
            long lastPurchase = _InappsPurchaseModule.LastPurchaseTicks;
            var start = lastPurchase == 0 ? _AccountInfoModule.AccountCreationTime : new DateTime(lastPurchase);
            return (int)Math.Round((_SharedLogic.CommandTimestamp - start).TotalDays);
        }
    }

    [ConditionHandler("IAPCountMoreThan")]
    private bool IAPCountMoreThan(int count) => _InappsPurchaseModule.IAPCount > count;

    [ConditionHandler("IAPCountLessThan")]
    private bool IAPCountLessThan(int count) => _InappsPurchaseModule.IAPCount < count;

    [ConditionHandler("NoIAPPurchaseDaysMoreThan")]
    private bool NoIAPPurchaseDaysMoreThan(int days) => DaysWithoutPurchase > days;

    [ConditionHandler("NoIAPPurchaseDaysLessThan")]
    private bool NoIAPPurchaseDaysLessThan(int days) => DaysWithoutPurchase < days;

    [ConditionHandler("SpendRealPointsMoreThan")]
    private bool SpendRealPointsMoreThan(int points) => _InappsPurchaseModule.RealPointsSpent > points;

    [ConditionHandler("SpendRealPointsLessThan")]
    private bool SpendRealPointsLessThan(int points) => _InappsPurchaseModule.RealPointsSpent < points;
}
