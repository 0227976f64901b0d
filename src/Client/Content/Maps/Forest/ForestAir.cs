/*
 * Makes the forest's light shafts and particle effects. Shafts scatters probes over the ground,
 * has the sun baked into them, and turns well-spaced sunlit ones into open tubes that lean towards
 * the sun. Plumes places emitters at the waterfall and at the chimneys of the huts in the map
 * plan, while AddEffects registers the dust, clods and pollen under the forest scene.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The forest's effects: shafts of sunlight, the waterfall's spray, the huts' smoke, and drifting pollen.</summary>
internal static class ForestAir
{
    private const int ShaftCount = 20;
    private const float ShaftsApart = 15;

    private static ForestLand Land => ForestPlan.Land;

    /// <summary>Each ends on a patch of ground that the sun really reaches, and none on the open knoll.</summary>
    public static IEnumerable<Mesh> Shafts(Occlusion shade)
    {
        // The fixed seed repeats the same shafts on each run. The radii are drawn after the
        // probes, so another number of probes changes them too.
        var random = new RandomSource(12);
        var probes = new MeshData();
        for (int i = 0; i < 900; i++)
        {
            var at = random.InsideUnitCircle() * 80;
            // Outside is negative within the border, so this asks for more than three metres of
            // clearance from it.
            if (at.Length() > ForestLand.KnollFoot && Land.Outside(at.X, at.Y) < -3)
                probes.Vertices.Add(new Vertex(Land.On(at.X, at.Y, 0.5f), Vector3.UnitY, Vector2.Zero, default));
        }
        // Baking fills in each probe's Edge, which the loop below reads as sunlight, so it has to
        // come after the last probe is added.
        shade.BakeSun(probes, ForestScenery.TowardsSun, ForestScenery.LongestShadow);

        List<Vector3> feet = [];
        foreach (var probe in probes.Vertices.Where(probe => probe.Edge > 0))
        {
            // Probes are taken in the order they were drawn, first come first served. There may be
            // fewer than ShaftCount feet if too few lit probes lie far enough apart.
            if (feet.Count < ShaftCount && feet.All(foot => Vector3.Distance(foot, probe.Position) > ShaftsApart))
                feet.Add(probe.Position);
        }
        return [.. feet.Select(foot => Shaft(foot, radius: random.Range(0.6f, 1.5f)))];
    }

    public static IEnumerable<SceneObject> Plumes()
    {
        var spray = Smoke(0, size: 4, speed: 2, life: 3, new Colour(0xe8f4f0).Fade(0.3f)).Steadily(4);
        yield return new SceneObject("Spray") { At = ForestLand.Falls.OnGround(0.8f) - Vector3.UnitX * 2.5f, Components = [spray] };

        foreach (var (at, _) in ForestPlan.Map.Props.Where(placed => placed.Prop is TurfHut))
        {
            var smoke = Smoke(0, size: 1.6f, speed: 0.6f, life: 6, Haze.Fade(0.3f)).Steadily(3);
            smoke.Acceleration = new(1, 4, 0.5f);
            // The chimney is given in the hut's own space, so the hut's spot must turn and move it
            // into the world.
            var chimney = ForestPlan.Map.ToWorld(at, TurfHut.Chimney);
            yield return new SceneObject("Smoke") { At = chimney, Components = [smoke] };
        }
    }

    [Catalogue]
    private static void AddEffects(ResourceStore store) => MapEffects.Add(
        store, SceneType.Forest, dust: new Colour(0xb8a078).Fade(0.8f), clods: new Colour(0x3a2c1e),
        weather: () => [MapEffects.Motes(new Colour(0xffe08a).Fade(0.8f), wind: new(0.08f, -0.06f, 0.04f), rate: 30, glow: 0.28f)]);

    private static Mesh Shaft(Vector3 foot, float radius)
    {
        const int sides = 8;
        (float Along, float Strength)[] rings = [(0, 0), (13, 0.15f), (28, 0.22f), (46, 0)];
        var light = new Surface(0xffd68a, Gloss: 0, Glow: 0.05f);
        var sun = ForestScenery.TowardsSun;
        // At right angles to the sun, so that the rings lie square across the beam. This needs a
        // sun that is not straight overhead.
        var right = Vector3.Cross(Vector3.UnitY, sun).Normalized();
        var mesh = new MeshData();
        foreach (var (along, strength) in rings)
        {
            for (int side = 0; side < sides; side++)
            {
                var outward = Quaternion.AngleAxis(side * 360f / sides, sun).Rotate(right);
                // The last side joins up with the first: in the second ring, side 7 has here = 15
                // and next = 15 - 7 + 0 = 8.
                int here = mesh.Vertices.Count, next = here - side + (side + 1) % sides;
                mesh.Vertices.Add(new Vertex(foot + sun * along + outward * radius, outward, Vector2.Zero, light, Light: strength));
                // The first ring has none before it to join. The strength of 0 there and at the
                // last ring makes the shaft fade out at both ends.
                if (along > 0)
                    mesh.Indices.AddRange([here, next, here - sides, next, next - sides, here - sides]);
            }
        }
        return new Mesh(mesh);
    }
}
