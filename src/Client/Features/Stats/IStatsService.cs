using MorvelLib.SharedLogic.Modules;

namespace Common.Core.Features.Stats;

/// <summary>Creates stats controllers. A missing config record is logged and contributes no stats.</summary>
public interface IStatsService
{
    StatsController CreateStatsController(StatsDescriptor descriptor);

    /// <summary>Creates one controller for two items, summing the stats they share.</summary>
    StatsController CreateStatsController(StatsDescriptor descriptor, StatsDescriptor descriptor2);

    bool GetItemTypeSupported(ItemType type);
}
