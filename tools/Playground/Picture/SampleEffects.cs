/*
 * Builds scene objects from particle systems, a trail and a line, for pages to place in their
 * worlds. The methods return new objects and keep no hold of them: the particle systems loop by
 * themselves, and the rocket carries the step that moves it. Gradients and size curves run over a
 * particle's life from 0 to 1, so a longer StartLifetime stretches them as well.
 */
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>Smoke, dust and fire to try the picture on.</summary>
internal static class SampleEffects
{
    /// <summary>
    /// Turns the z axis, along which the cones emit, straight up.
    /// </summary>
    private static readonly Vector3 Upwards = new(-90, 0, 0);
    private static readonly Colour Fire = new(0xff8a2a), HotFire = new(0xffd27a);

    /// <summary>
    /// A particle is fully visible after 12% of its life, then fades to the end: with a life of 4
    /// seconds the peak comes at 0.48. Starting from nothing keeps large puffs from popping into
    /// view.
    /// </summary>
    private static Gradient FadeInAndOut => new((0, Colour.White.Fade(0)), (0.12f, Colour.White), (1, Colour.White.Fade(0)));
    /// <summary>
    /// Holds full strength for the first 40% of the life, for things that should be bright at once.
    /// </summary>
    private static Gradient FadeOut => new((0.4f, Colour.White), (1, Colour.White.Fade(0)));

    /// <summary>
    /// Smoke that climbs by the given height and is blown aside on the way.
    /// </summary>
    public static SceneObject Column(Vector3 at, float height) => new("Column")
    {
        At = at,
        Turned = Upwards,
        Components =
        [
            new ParticleSystem
            {
                // The speed is the height divided by the lifetime, so the two fours belong
                // together: a height of 12 gives 3 a second for 4 seconds. The acceleration has no
                // upward part and only bends the column sideways. About 40 puffs are alive at a
                // time, each growing from 0.77 to 3.63.
                Loops = true,
                Rate = 10,
                Emitter = EmissionShape.Cone(4, 0.25f),
                StartLifetime = 4,
                StartSpeed = height / 4,
                StartSize = 2.2f,
                StartColour = new Colour(0xd9d6d0).Fade(0.3f),
                Acceleration = new(0.85f, 0, 0.4f),
                Spin = new Between(-20, 20),
                SizeOverLife = Curve.Linear((0, 0.35f), (1, 1.65f)),
                ColourOverLife = FadeInAndOut,
            },
        ],
    };

    /// <summary>What wheels throw up; it drifts against its object's z axis.</summary>
    public static SceneObject Dust(Vector3 at) => new("Dust")
    {
        At = at,
        Turned = new Vector3(-10, 180, 0),
        Components =
        [
            new ParticleSystem
            {
                // The half turn about y sends the dust out backwards and the -10 lifts it a
                // little, so the object can be hung on a vehicle without a rotation of its own.
                // The box spreads the source over a width of 2.4. At 13 a second and a life of 2
                // seconds, about 26 puffs are alive.
                Loops = true,
                Rate = 13,
                Emitter = EmissionShape.Cone(8) with { Box = new(2.4f, 0.2f, 0) },
                StartLifetime = 2,
                StartSpeed = 2.3f,
                StartColour = new Colour(0xb59a78).Fade(0.22f),
                SizeOverLife = Curve.Linear((0, 0.7f), (1, 3.2f)),
                ColourOverLife = FadeInAndOut,
            },
        ],
    };

    /// <summary>Goes off once a second.</summary>
    public static SceneObject Blast(Vector3 at) => new("Blast")
    {
        At = at,
        Turned = Upwards,
        Components =
        [
            new ParticleSystem
            {
                // Three systems go off together: dark smoke, glowing fire that lasts 0.6 seconds,
                // and thin sparks. Drag brakes the first two, so they swell into a ball near the
                // start; the sparks have none and fly on, pulled down by gravity and stretched
                // along their path.
                Loops = true,
                Burst = 22,
                Emitter = EmissionShape.Cone(100, 0.6f),
                StartSpeed = new Between(2, 7),
                Drag = 4,
                StartSize = new Between(1.2f, 2.1f),
                StartColour = new Colour(0x3a3633).Fade(0.55f),
                ColourOverLife = FadeInAndOut,
            },
            new ParticleSystem
            {
                Loops = true,
                Burst = 24,
                Emitter = EmissionShape.Cone(100, 0.4f),
                StartLifetime = 0.6f,
                StartSpeed = new Between(1, 5),
                Drag = 4,
                StartSize = new Between(0.6f, 1.4f),
                StartColour = new ColourBetween(Fire.Fade(0.75f), HotFire.Fade(0.75f)),
                ColourOverLife = FadeOut,
                Material = Material.Glowing(0.32f, cover: 0.25f),
            },
            new ParticleSystem
            {
                Loops = true,
                Burst = 26,
                Emitter = EmissionShape.Cone(80),
                StartLifetime = 0.8f,
                StartSpeed = new Between(6, 13),
                StartSize = 0.14f,
                StartColour = HotFire,
                Acceleration = new(0, -9.8f, 0),
                Facing = ParticleFacing.Velocity,
                Shape = SpriteShape.Glow,
                ColourOverLife = FadeOut,
                Material = Material.Glowing(0.9f),
            },
        ],
    };

    /// <summary>A ring of light that runs out over the ground once a second.</summary>
    public static SceneObject Wave(Vector3 at) => new("Wave")
    {
        At = at,
        Components =
        [
            new ParticleSystem
            {
                // A single particle without speed: only its size makes the ring run. It is laid
                // flat by the turn of 90 degrees, grows from 1 to 6 in the first 30% of its life
                // and more slowly to 9, and begins to fade at 40%.
                Loops = true,
                Burst = 1,
                StartSpeed = 0,
                Facing = ParticleFacing.Fixed,
                StartRotation = new(90, 0, 0),
                Shape = SpriteShape.Ring,
                StartColour = Fire,
                SizeOverLife = Curve.Linear((0, 1), (0.3f, 6), (1, 9)),
                ColourOverLife = FadeOut,
                Material = Material.Glowing(0.2f),
            },
        ],
    };

    /// <summary>Flies in an arc from one point to another in two seconds, again and again.</summary>
    public static SceneObject Rocket(Vector3 from, Vector3 to)
    {
        // Created before the flight because the flight's step switches its emission on and off.
        var trail = new TrailRenderer
        {
            FadeTime = 1.6f,
            Width = 0.8f,
            WidthOverLife = Curve.Linear((0, 0.3f), (1, 1.2f)),
            Colours = new Gradient((0, new Colour(0xc9c5bd).Fade(0.8f)), (1, new Colour(0xc9c5bd).Fade(0))),
        };
        var flight = new EveryFrame((own, seconds) =>
        {
            // Position within the current flight, from 0 up to 1: after 3 seconds it is 0.5,
            // halfway through the second flight.
            float way = seconds / 2 % 1;
            // The added height is 0 at both ends and 1 in the middle, as 4 * 0.5 * 0.5 = 1.
            own.Position = Vector3.Lerp(from, to, way) + Vector3.UnitY * (4 * way * (1 - way));
            // Emission stops for the first and last 2% of the way, 0.04 seconds each. Otherwise
            // the jump back to the start would draw a strip right across the scene.
            trail.IsEmitting = way is > 0.02f and < 0.98f;
        });
        var glow = new BillboardController { Size = new(1.2f), Colour = HotFire };
        return new SceneObject("Rocket") { At = from, Components = [flight, trail, glow] };
    }

    public static LineRenderer Laser(Vector3 from, Vector3 to) => new()
    {
        Points = [from, to],
        Width = 0.45f,
        Material = Material.Glowing(0.5f).Set("_Color", new Colour(0x35a8ff)).Set("_Color2", Colour.White),
    };
}
