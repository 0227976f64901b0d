using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The pumping station's effects: driving snow, the glow of lamps, the flare and steam.</summary>
internal static class SnowstormEffects
{
    private static readonly Colour Amber = new(0xffb850), Powder = new(0xf2f6ff);
    private static readonly Vector3 Wind = SnowPaint.Wind.OnGround();

    public static IEnumerable<SceneObject> Halos(MapPlan plan) =>
        from placed in plan.Props
        from lamp in placed.Prop.Lamps
        where lamp.Halo > 0
        let glow = new BillboardController
        {
            Size = new(lamp.Halo * 1.25f), Colour = Amber.Fade(0.7f), Material = Material.Glowing(0.2f, cover: 0.5f),
            Part = plan.PartAt(placed.At),
        }
        select new SceneObject("Halo") { At = plan.ToWorld(placed.At, lamp.At), Components = [glow] };

    /// <summary>The flame on the flare, and steam from the pump hall's chimneys.</summary>
    public static IEnumerable<SceneObject> FireAndSteam(MapPlan plan)
    {
        var flare = plan.Props.First(placed => placed.Prop is FlareStack).At;
        var flame = new ParticleSystem
        {
            Emitter = EmissionShape.Cone(12, 0.3f),
            StartSpeed = new Between(6, 10),
            Drag = 1.5f,
            Acceleration = Wind * 14 + Vector3.UnitY * 5,
            StartLifetime = new Between(0.6f, 1),
            StartSize = new Between(2, 3.2f),
            Spin = new Between(-120, 120),
            SizeOverLife = Curve.Linear((0, 0.55f), (0.3f, 1), (1, 0.35f)),
            ColourOverLife = new Gradient((0, new Colour(0xffe090)), (0.35f, new Colour(0xff9028)), (1, new Colour(0xe03808).Fade(0))),
            Material = Material.Glowing(0.3f, cover: 0.75f),
        }.Steadily(34);
        var tip = plan.Land.On(flare.X, flare.Z, FlareStack.Top + 0.5f);
        yield return new SceneObject("Flame") { At = tip, Turned = Upwards, Components = [flame] };

        foreach (int side in (int[])[1, -1])
        {
            var steam = Smoke(0, size: 4.5f, speed: 2, life: 3, Powder.Fade(0.5f)).Steadily(6);
            steam.Material = Material.Glowing(0.03f, cover: 1);
            steam.Acceleration = Wind * 20 + Vector3.UnitY * 6;
            yield return new SceneObject("Steam") { At = PumpHall.Chimney * new Vector3(side, 1, side), Components = [steam] };
        }
    }

    /// <summary>The lit snow below a lamp; it fades out above the vehicles.</summary>
    public static Mesh Beam(Vector3 bulb)
    {
        const int sides = 12;
        var light = new Surface(0xffc060, Gloss: 0.3f, Glow: 0.12f);
        var mesh = new MeshData();
        float length = bulb.Y - 3;
        foreach (var (i, around) in Cover.Circle(1, sides).Index())
        {
            var outwards = around.OnGround();
            int here = i * 2, next = (i + 1) % sides * 2;
            mesh.Vertices.Add(new Vertex(bulb + outwards * 0.3f, outwards, Vector2.Zero, light, Light: 0.34f));
            mesh.Vertices.Add(new Vertex(bulb + (outwards * 0.42f - Vector3.UnitY) * length, outwards, Vector2.Zero, light, Light: 0));
            mesh.Indices.AddRange([here, here + 1, next, next, here + 1, next + 1]);
        }
        return new Mesh(mesh);
    }

    [Catalogue]
    private static void AddEffects(ResourceStore store) => MapEffects.Add(store, SceneType.Snowstorm, dust: Powder, clods: Powder, Weather);

    // The flakes get their speed from the wind, so they do not turn with the camera.
    private static SceneObject[] Weather()
    {
        var flakes = new ParticleSystem
        {
            Emitter = EmissionShape.Ball() with { Box = new(34, 14, 26) },
            StartSpeed = new Between(1, 6),
            Drag = 4,
            Acceleration = Wind * 44 - Vector3.UnitY * 13,
            StartLifetime = new Between(0.7f, 1.1f),
            StartSize = new Between(0.06f, 0.14f),
            StartColour = Powder,
            ColourOverLife = FadeInAndOut,
            Facing = ParticleFacing.Velocity,
            Stretch = 0.028f,
            Shape = SpriteShape.Glow,
            Material = Material.Glowing(0.09f, cover: 0.9f),
            MaxParticles = 1300,
        };
        var gusts = new ParticleSystem
        {
            Emitter = EmissionShape.Ball() with { Box = new(56, 3, 26) },
            Drag = 4,
            Acceleration = Wind * 50,
            StartLifetime = new Between(1.2f, 1.8f),
            StartSize = new Between(1.2f, 2.6f),
            StartColour = Powder.Fade(0.16f),
            ColourOverLife = FadeInAndOut,
            Facing = ParticleFacing.Velocity,
            Stretch = 0.7f,
            Shape = SpriteShape.Glow,
            Material = Material.Glowing(0.03f, cover: 1),
        };
        var shelter = new Footprint(default, new(PumpHall.HalfWidth, PumpHall.HalfLength));
        return
        [
            new SceneObject("Flakes") { At = new(0, 2, 13), Components = [flakes.Steadily(1300), new WeatherShelter(flakes, shelter)] },
            new SceneObject("Gusts") { At = new(0, -0.5f, 30), Components = [gusts.Steadily(16)] },
        ];
    }
}
