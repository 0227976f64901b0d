using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the account's level.</summary>
internal sealed class LevelConditions : IConditionHandlerSet
{
    [Dependency] private readonly AccountExperienceModule _AccountExperienceModule = null!;

    [ConditionHandler("LevelMoreThan")]
    private bool LevelMoreThan(int level) => _AccountExperienceModule.CurrentLevel > level;

    [ConditionHandler("LevelLessThan")]
    private bool LevelLessThan(int level) => _AccountExperienceModule.CurrentLevel < level;
}
