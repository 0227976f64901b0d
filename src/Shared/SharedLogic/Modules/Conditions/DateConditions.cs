using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on the time of the running command.</summary>
internal sealed class DateConditions : IConditionHandlerSet
{
    [Dependency] private readonly ISharedLogic _SharedLogic = null!;

    [ConditionHandler("CurrentDateMoreThan")]
    private bool DateMoreThan(DateTime date) => _SharedLogic.CommandTimestamp > date;
}
