using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogic.StateUpgrading;

namespace MorvelLib.ConcreteSharedLogic.Sources.StateUpgrading;

/// <summary>Balances grew to 64 bits: one that had wrapped below zero is restored to its real amount.</summary>
internal sealed class StateUpdater4CurrencyStorageLong : IStateUpgrader
{
    [Dependency] private readonly CurrencyModuleState _CurrencyModuleState = null!;

    public int TargetStateId => 4;

    public void UpgradeState()
    {
        foreach (var balance in _CurrencyModuleState.CurrencyStates.Values)
        {
            balance.Count = Unwrap(balance.Count);
            balance.TotalEarned = Unwrap(balance.TotalEarned);
        }
    }

    private static long Unwrap(long amount) => amount < 0 ? amount + (1L << 32) : amount;
}
