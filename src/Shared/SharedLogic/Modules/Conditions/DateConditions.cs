using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the time of the running command.</summary>
internal sealed class DateConditions : IConditionHandlerSet
{
    [Dependency] private readonly ISharedLogic _logic = null!;

    [ConditionHandler("CurrentDateMoreThan")]
    private bool DateMoreThan(DateTime date) => _logic.CommandTimestamp > date;
}
