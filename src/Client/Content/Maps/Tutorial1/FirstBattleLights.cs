/*
 * Builds two shapes of light: a ring on the ground to drive into, and a halo that hangs around the
 * sun. Both use the Light material, the ring for its wall and the halo for its whole mesh. The
 * halo is built vertex by vertex around the z axis and then turned by the sun's angles from the
 * first battle's look.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The first battle's shapes of light.</summary>
public static class FirstBattleLights
{
    public static readonly Colour Guide = new(0x20b4ff);

    /// <summary>A ring to drive into: a glowing hoop, with a wall of light as its child.</summary>
    public static MeshRenderer Ring()
    {
        const float radius = FirstBattleMarks.RingRadius;
        var band = new MeshBuilder { Surface = Surfaces.TeamLight with { Glow = 0.3f } };
        band.Hoop(0, 0.45f, 0, radius, 0.13f, 40);
        var paint = new Material().Set(MaterialProperty.AccentPaint, Guide).Set(MaterialProperty.Emission, Guide);
        var ring = new MeshRenderer(new Mesh(band.Mesh), paint) { Shadow = Shadow.None };
        ring.SceneObject.AddChild(new MeshRenderer(LightShapes.Wall(radius, 2.2f, share: 1, strength: 0.8f), Light(Guide)));
        return ring;
    }

    /// <summary>The ring of ice light around the morning sun. Its object must follow the camera's position.</summary>
    public static SceneObject Halo()
    {
        // Radii grow with this distance, so the halo's size in degrees stays the same whatever is
        // chosen here.
        const float distance = 200;
        const int sides = 64;
        (float Degrees, uint Colour, float Strength)[] bands =
        [
            (0, 0xffb050, 0.5f), (9, 0xff9a40, 0.3f), (19, 0xff7040, 0.05f),
            (20.4f, 0xff8a40, 0.36f), (21.4f, 0xffe0b0, 0.5f), (24, 0xb0d0ff, 0),
        ];
        var mesh = new MeshData();
        foreach (var (band, (degrees, colour, strength)) in bands.Index())
        {
            // One vertex more than there are sides: the last lies on the first and closes the
            // circle without wrapped indices.
            for (int side = 0; side <= sides; side++)
            {
                var (sine, cosine) = float.SinCosPi(2f * side / sides);
                // A band at 21.4 degrees gets a radius of about 78. The power keeps the mock suns
                // narrow: 1.6 times the strength at the far left and right, about 1.45 one side
                // further, and almost nothing extra four sides on.
                float radius = MathF.Tan(degrees * MathX.Deg2Rad) * distance, mockSun = 1 + 0.6f * MathF.Pow(MathF.Abs(cosine), 60);
                var light = new Surface(colour, Gloss: 0.7f, Glow: 0.11f);
                var position = new Vector3(cosine * radius, sine * radius, distance);
                mesh.Vertices.Add(new(position, Vector3.Zero, Vector2.Zero, light, Light: strength * mockSun));
                // Each band holds 65 vertices, so side 3 of band 1 is vertex 68 and its outer
                // neighbour 133. This counts on the mesh being empty at the start.
                int here = band * (sides + 1) + side, outer = here + sides + 1;
                if (side < sides && band < bands.Length - 1)
                    mesh.Indices.AddRange([here, outer, here + 1, here + 1, outer, outer + 1]);
            }
        }

        var look = Looks.FirstBattle.Light;
        return new SceneObject("Halo")
        {
            Turned = new(-look.SunHeight, look.SunTurn, 0),
            Components = [new MeshRenderer(new Mesh(mesh), Light(Colour.White))],
        };
    }

    private static Material Light(Colour colour) => new Material(Shading.Air).Set(MaterialProperty.Colour, colour);
}
