using Brakmoor.Client.Features;

namespace Common.Core.Features.Stats;

/// <summary>The stats of a chassis on its suspension.</summary>
public static class StatsServiceExtensions
{
    /// <summary>Sums the stats of both and applies the suspension's health bonus.</summary>
    public static StatsController CreateStatsControllerWithHealthBonus(
        this IStatsService statsService, StatsDescriptor descriptor, StatsDescriptor descriptor2)
    {
        var controller = statsService.CreateStatsController(descriptor, descriptor2);
        if (controller.TryGetStatRawValue(StatId.HealthPercentBonus, out float bonus))
            controller.AddBuffToStat(StatId.Health, new PercentageBuff(bonus));
        return controller;
    }

    /// <summary>The stats of an owned vehicle without weapons and abilities; the chassis alone if it has no suspension.</summary>
    public static StatsController CreateVehicleStats(this IStatsService statsService, VehicleDescriptor vehicle) =>
        vehicle.SuspensionState is { } suspension
            ? statsService.CreateStatsControllerWithHealthBonus(vehicle.State.ToStatsDescriptor(), suspension.ToStatsDescriptor())
            : statsService.CreateStatsController(vehicle.State.ToStatsDescriptor());
}
