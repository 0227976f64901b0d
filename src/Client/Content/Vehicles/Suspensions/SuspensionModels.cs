using Brakmoor.Client.Battle.Vehicles;

namespace Brakmoor.Client.Content;

/// <summary>The look of one suspension, and how it changes the platform that takes it.</summary>
internal sealed record SuspensionModel(string Id, SuspensionSetupData Setup, Func<SceneObject> Create);

/// <summary>All suspensions, and the bricks that stand in for one.</summary>
internal static class SuspensionModels
{
    public static readonly IReadOnlyList<SuspensionModel> All =
    [
        .. WheelSets.All.Select(set => new SuspensionModel(set.Id, set.Setup, set.Create)),
        new("suspension_tank_recruit", new(), Tracks.Create),
        new("suspension_legs_spider", new(), Legs.Create),
        new(VehicleCreator.NoSuspensionId, new(), Bricks.Create),
    ];
}
