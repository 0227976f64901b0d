using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Dims the daylight below the flight deck with the distance from the openings.</summary>
internal static class HangarDaylight
{
    private const float MinDaylight = 0.52f;

    private static readonly Area[] Openings = [Ship.Well, .. Ship.Ramps, .. Ship.SeaDoors];

    /// <summary>Returns 1 in the hangar and 0 outside, fading along the ramps.</summary>
    public static float Indoors(Vector3 at) =>
        at.Y > -0.3f || MathF.Abs(at.X) > Ship.HalfBeam + 0.5f ? 0 : 1 - MathX.SmoothStep(0, 14, Ship.Hangar.DistanceTo(at.X, at.Z));

    public static Vertex Dim(Vertex vertex)
    {
        var at = vertex.Position;
        float depth = MathX.SmoothStep(0, 12, Openings.Min(opening => opening.DistanceTo(at.X, at.Z)));
        return vertex with { Light = vertex.Light * float.Lerp(1, MinDaylight, depth * Indoors(at)) };
    }
}
