using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the battle pass of the running season.</summary>
internal sealed class BattlePassConditions : IConditionHandlerSet
{
    [Dependency] private readonly BattlePassModule _pass = null!;

    [ConditionHandler("BattlePassLevelEquals")]
    private bool BattlePassLevelEquals(int level) => _pass.GetCurrentLvl() == level;

    [ConditionHandler("BattlePassLevelLessThan")]
    private bool BattlePassLevelLessThan(int level) => _pass.GetCurrentLvl() < level;

    [ConditionHandler("BattlePassIsBought")]
    private bool BattlePassIsBought(bool bought) => _pass.HasPremium == bought;
}
