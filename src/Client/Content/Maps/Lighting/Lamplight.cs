using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Platform;

namespace Brakmoor.Client.Content;

/// <summary>
/// Bakes the light of a map's lamps, with shadows, into vertices and into the probes that light vehicles. Hundreds of lamps cost
/// nothing per frame. Their colour is the look's <see cref="Look.Lamplight"/>.
/// </summary>
public sealed class Lamplight(BakedLamp[] lamps, Occlusion scenery)
{
    /// <summary>The name of the probes' texture in a bake.</summary>
    public const string Probes = "LightProbes";

    // Shadow rays end this far before a lamp, so that its own housing does not block them.
    private const float Housing = 0.85f;

    private const float MinLampGlow = 0.1f, MergeDistance = 2.5f, ProbeHeight = 1.6f;
    private const int ProbesAcross = 128;

    /// <summary>The fraction of a lamp's light that reaches into its shadows.</summary>
    public float Spill { get; init; }

    /// <summary>Returns the indirect light at a position, which is added to that of the lamps.</summary>
    public Func<Vector3, float>? Bounce { get; init; }

    /// <summary>Returns the lamps that a map's props declare.</summary>
    public static BakedLamp[] LampsOf(MapPlan plan) =>
        [.. from placed in plan.Props from lamp in placed.Prop.Lamps select lamp with { At = plan.ToWorld(placed.At, lamp.At) }];

    /// <summary>Turns every cluster of glowing faces into a lamp, as bright as their area and glow make it.</summary>
    /// <param name="model">The lamp for one square metre at full glow.</param>
    public static BakedLamp[] LampsOf(BakedLamp model, params MeshData[] meshes) =>
    [
        .. from face in meshes.SelectMany(GlowingFaces)
           group face by Vector3.Round(face.At / MergeDistance) into faces
           let power = faces.Sum(face => face.Power)
           let centre = faces.Aggregate(Vector3.Zero, (sum, face) => sum + face.At * face.Power) / power
           select model with { At = centre, Strength = model.Strength * power },
    ];

    /// <summary>Creates the component that lights vehicles from the result of <see cref="BakeProbes"/>.</summary>
    public static LightProbeGrid ProbeGrid(Baked baked, MapPlan plan) =>
        new(baked.Texture(Probes), plan.Land.Reach) { LowerFloor = plan.Floors[^1] };

    /// <summary>Returns the light on a surface in the units of <see cref="Engine.Modelling.Vertex.Lamplight"/>.</summary>
    public float At(Vector3 position, Vector3 normal)
    {
        var origin = position + normal * 0.25f;
        float sum = Bounce?.Invoke(position) ?? 0;
        foreach (ref readonly var lamp in lamps.AsSpan())
        {
            float distance = Vector3.Distance(origin, lamp.At);
            if (distance >= lamp.Reach)
                continue;

            var direction = (lamp.At - origin).Normalized();
            float facing = Vector3.Dot(normal, direction) * 0.8f + 0.2f;
            if (facing <= 0)
                continue;

            bool isShaded = distance > Housing && scenery.IsBlocked(origin, direction, distance - Housing);
            sum += lamp.IntensityAt(distance, direction.Y) * facing * (isShaded ? Spill : 1);
        }
        return MathF.Sqrt(1 - MathF.Exp(-sum));
    }

    public void Bake(MeshData mesh) => Cores.For(mesh.Vertices.Count, i =>
    {
        var vertex = mesh.Vertices[i];
        if (vertex.Surface.Glow < MinLampGlow)
            mesh.Vertices[i] = vertex with { Lamplight = At(vertex.Position, vertex.Normal) };
    });

    /// <summary>Samples the light on the top and the bottom floor at the height of a vehicle's body.</summary>
    public Texture BakeProbes(MapPlan plan) => Texture.Paint(ProbesAcross, (u, v) =>
    {
        var ground = plan.Land.On((u * 2 - 1) * plan.Land.Reach, (v * 2 - 1) * plan.Land.Reach, ProbeHeight);
        return new Vector4(OnFloor(plan.Floors[0]), OnFloor(plan.Floors[^1]), 0, 1);

        float OnFloor(float floor) => At(ground + Vector3.UnitY * floor, Vector3.UnitY);
    });

    private static IEnumerable<(Vector3 At, float Power)> GlowingFaces(MeshData mesh) =>
        from corners in mesh.Indices.Select(index => mesh.Vertices[index]).Chunk(3)
        let glow = corners[0].Surface.Glow
        let area = Vector3.Cross(corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position).Length() / 2
        where glow >= MinLampGlow && area > 0
        select ((corners[0].Position + corners[1].Position + corners[2].Position) / 3 + corners[0].Normal * 0.2f, area * glow * glow);
}
