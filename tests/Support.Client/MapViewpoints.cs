using Brakmoor.Client.Content;
using Brakmoor.Client.Core;

namespace Brakmoor.Testing;

/// <summary>Nine spots on each map that cover all of its lanes. Tours take pictures there, and tests drive to them.</summary>
public static class MapViewpoints
{
    public static Spot[] Of(SceneType map) => map switch
    {
        SceneType.LumberMill =>
        [
            new(-2.6f, -67, -20), new(-14, -47, -40), new(-30, -32, -48), new(-64, -16, 70), new(32, -47, 10),
            new(25, -15, 14), new(70, -35, -15), new(-3, 27, 175), new(48, -60, 255),
        ],
        _ => throw new ArgumentOutOfRangeException(nameof(map)),
    };
}
