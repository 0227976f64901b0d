using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the battle pass of the running season.</summary>
internal sealed class BattlePassConditions : IConditionHandlerSet
{
    [Dependency] private readonly BattlePassModule _BattlePassModule = null!;

    [ConditionHandler("BattlePassLevelEquals")]
    private bool BattlePassLevelEquals(int level) => _BattlePassModule.GetCurrentLvl() == level;

    [ConditionHandler("BattlePassLevelLessThan")]
    private bool BattlePassLevelLessThan(int level) => _BattlePassModule.GetCurrentLvl() < level;

    [ConditionHandler("BattlePassIsBought")]
    private bool BattlePassIsBought(bool bought) => _BattlePassModule.HasPremium == bought;
}
