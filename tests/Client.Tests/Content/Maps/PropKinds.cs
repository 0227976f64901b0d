using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tests.Content;

/// <summary>The props that some rules for maps do not apply to.</summary>
internal static class PropKinds
{
    /// <summary>A border's colliders are thicker and higher than it looks, so that nothing is pushed through.</summary>
    public static bool IsBorder(this Prop prop) => prop is Stockade or TownWall or SnowWall or Scarp or Railing;

    /// <summary>Driven on or under, rather than into.</summary>
    public static bool IsStructure(this Prop prop) => prop is ShipHull or HangarDeck or HangarRoof or ShipRamp or PipeBridge;
}
