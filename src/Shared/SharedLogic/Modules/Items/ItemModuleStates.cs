namespace MorvelLib.SharedLogic.Modules;

/// <summary>Routing saves nothing.</summary>
[Record]
public sealed class ItemRoutingModuleState;

/// <summary>Availability saves nothing.</summary>
[Record]
public sealed class ItemAvailabilityModuleState;

/// <summary>The counter of owned ids.</summary>
[Record]
public sealed class IdAllocationModuleState
{
    /// <summary>Despite its name, the next id to allocate.</summary>
    [Key(0)] public int LastAllocatedId { get; set; }
}
