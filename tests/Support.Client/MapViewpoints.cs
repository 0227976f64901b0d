using Brakmoor.Client.Content;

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
        SceneType.GhostTown =>
        [
            new(15, -52, 0), new(13, -34, 50), new(-52, -28, 10), new(28, -5, 95), new(-16, 38, 180),
            new(-24, -42, 0), new(2, -9, -60), new(39, -42, 0), new(-39, 30, 180),
        ],
        SceneType.Carrier =>
        [
            new(-6, -72, 10), new(-22.5f, -56, 0, -2.3f), new(3, -10, -10, -11), new(9, -36, 300, -11), new(-35, -28, 0),
            new(0, 44, 0), new(22.5f, -68, 0, -5.2f), new(17, 12, 190), new(7, 19, 190, -11),
        ],
        SceneType.Snowstorm =>
        [
            new(-40, -41, 100), new(6.5f, -33, 5), new(-8, -6, 55), new(-58, 8, 25), new(38, -17, 290),
            new(-29, -34, 60), new(20, -60, 40), new(58, -44, 0), new(-22, -12, 10),
        ],
        SceneType.Forest =>
        [
            new(-16, -62, -30), new(-38, -38, -50), new(-66, -22, 70), new(-27, -23, -35), new(36, 0, 90),
            new(57, -42, 0), new(2, -24, 0), new(22, -44, 5), new(-3, 3, 260),
        ],
        _ => throw new ArgumentOutOfRangeException(nameof(map)),
    };
}
