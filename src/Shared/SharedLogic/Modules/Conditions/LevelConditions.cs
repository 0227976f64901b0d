using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the account's level.</summary>
internal sealed class LevelConditions : IConditionHandlerSet
{
    [Dependency] private readonly AccountExperienceModule _experience = null!;

    [ConditionHandler("LevelMoreThan")]
    private bool LevelMoreThan(int level) => _experience.CurrentLevel > level;

    [ConditionHandler("LevelLessThan")]
    private bool LevelLessThan(int level) => _experience.CurrentLevel < level;
}
