using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Lets a user group serve as a condition.</summary>
internal sealed class UserGroupConditions : IConditionHandlerSet
{
    [Dependency] private readonly UserGroupModule _UserGroupModule = null!;

    [ConditionHandler("InUserGroup")]
    private bool InUserGroup(string groupId) => _UserGroupModule.IsInUserGroup(groupId);
}
