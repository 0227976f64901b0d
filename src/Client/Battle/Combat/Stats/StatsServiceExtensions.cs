using Brakmoor.Client.Features;

namespace Common.Core.Features.Stats;

/// <summary>The stats of a chassis on its suspension.</summary>
public static class StatsServiceExtensions
{
    /// <summary>Adds up the figures of both, and raises the health by the suspension's bonus.</summary>
    public static StatsController CreateStatsControllerWithHealthBonus(
        this IStatsService statsService, StatsDescriptor descriptor, StatsDescriptor descriptor2)
    {
        var controller = statsService.CreateStatsController(descriptor, descriptor2);
        if (controller.TryGetStatRawValue(StatId.HealthPercentBonus, out float bonus))
            controller.AddBuffToStat(StatId.Health, new PercentageBuff(bonus));
        return controller;
    }

    /// <summary>An owned vehicle without its weapons and abilities; its chassis alone if it stands on bricks.</summary>
    public static StatsController CreateVehicleStats(this IStatsService statsService, VehicleDescriptor vehicle) =>
        vehicle.SuspensionState is { } suspension
            ? statsService.CreateStatsControllerWithHealthBonus(vehicle.State.ToStatsDescriptor(), suspension.ToStatsDescriptor())
            : statsService.CreateStatsController(vehicle.State.ToStatsDescriptor());
}
