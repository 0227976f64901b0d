namespace Brakmoor.Client.Render.Cameras;

/// <summary>The line along a vehicle that weapons aim at.</summary>
public sealed class AimRail : BaseRail;
