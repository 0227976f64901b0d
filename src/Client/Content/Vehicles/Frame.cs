using Brakmoor.Client.Battle.Vehicles;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Content;

/// <summary>
/// The dimensions that all parts share, so that any suspension fits any chassis. The origin is the platform's, 0.8 m above the
/// ground on wheels. Below the waist only a body's nose and tail extend beyond the tub: the rest is left to the running gear.
/// </summary>
public static class Frame
{
    public const float Floor = -0.2f;
    public const float Waist = 0.28f;
    public const float TubHalfWidth = 0.62f;

    /// <summary>How far the longest running gear reaches forwards and backwards.</summary>
    public const float GearReach = 1.97f;

    public const float WheelRadius = 0.45f;
    public const float AxleHeight = -0.35f;
    public const float LegsRideHeight = 1.2f;

    /// <summary>The right wheel or hip of each axle, from the rear. The driving was tuned for these positions.</summary>
    public static IReadOnlyList<Vector3> Axles(SuspensionType kind) => kind switch
    {
        SuspensionType.suspension_6x6 => Row(1, AxleHeight, -1.45f, 0, 1.45f),
        SuspensionType.suspension_tank => Row(1, AxleHeight, -1.4f, -0.47f, 0.47f, 1.4f),
        SuspensionType.suspension_legs => Row(0.86f, -0.14f, -0.95f, 0.95f),
        _ => Row(0.95f, AxleHeight, -1.2f, 1.2f),
    };

    /// <summary>Both ends of every axle.</summary>
    internal static IEnumerable<Station> Stations(SuspensionType kind) =>
        Axles(kind).SelectMany(
            (right, i) => (Station[])[new(i + 1, Side.Left, right with { X = -right.X }), new(i + 1, Side.Right, right)]);

    private static Vector3[] Row(float x, float y, params float[] places) => [.. places.Select(z => new Vector3(x, y, z))];
}

/// <summary>The position of one wheel or leg.</summary>
internal readonly record struct Station(int Number, Side Side, Vector3 Place)
{
    /// <summary>Creates a steering object at this position, with a spinning child that carries the marker.</summary>
    public SceneObject Carry(WheelPosition marker) => new($"Wheel{Side}{Number}") { At = Place, Children = [marker] };

    /// <summary>Creates an object with a marker at this position.</summary>
    public T Mark<T>(T marker) where T : PartMarker
    {
        marker.Transform.LocalPosition = Place;
        return marker;
    }
}
