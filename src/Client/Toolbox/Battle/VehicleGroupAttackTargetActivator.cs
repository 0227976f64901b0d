using Brakmoor.Client.Tutorials;

namespace QV.Common.Scenario;

/// <summary>Makes bots attack things in the scene.</summary>
public sealed class VehicleGroupAttackTargetActivator
    : VehicleGroupActivator<VehicleGroupAttackTargetSignal, VehicleAttackTargetDataContainer>;
