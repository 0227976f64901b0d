using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Stats;

/// <summary>Makes stats controllers. A record that is missing is logged, and the controller goes without its stats.</summary>
public interface IStatsService
{
    StatsController CreateStatsController(StatsDescriptor descriptor);

    /// <summary>One controller for two items: figures that both have are added up.</summary>
    StatsController CreateStatsController(StatsDescriptor descriptor, StatsDescriptor descriptor2);

    bool GetItemTypeSupported(ItemType type);
}
