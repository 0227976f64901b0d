using Brakmoor.Client.Render.Effects;

namespace Brakmoor.Client.Content;

/// <summary>
/// The emitters that effects are built from. Each emits one burst along the z axis; sizes are in metres, lifetimes in seconds.
/// The cost is in the screen area that sprites cover, so smoke is sparse and short-lived. Players aim over their own
/// muzzles, so muzzle effects stay small.
/// </summary>
public static class Sprays
{
    public static readonly Colour Fire = new(0xff7a1e), HotFire = new(0xffbe55), Soot = new(0x322e2b), Haze = new(0xd2cec6);
    public static readonly Colour Dust = new(0x7d6548), Earth = new(0x4a3826);

    /// <summary>Euler angles that point the z axis upwards.</summary>
    public static readonly Vector3 Upwards = new(-90, 0, 0);

    public static readonly Gradient FadeOut = new((0.4f, Colour.White), (1, Colour.White.Fade(0)));
    public static readonly Gradient FadeInAndOut = new((0, Colour.White.Fade(0)), (0.12f, Colour.White), (1, Colour.White.Fade(0)));

    private static readonly Vector3 Gravity = new(0, -13, 0);
    private static readonly Curve Swelling = Curve.Linear((0, 0.45f), (0.25f, 0.9f), (1, 1.3f));

    /// <summary>The root of an effect's template.</summary>
    public static SceneObject Effect(VisualEffect effect, params Component[] parts) => new() { Components = [effect, .. parts] };

    /// <summary>Turns a burst into a stream of <paramref name="rate"/> particles a second, which runs until stopped.</summary>
    public static ParticleSystem Steadily(this ParticleSystem spray, float rate)
    {
        spray.Burst = 0;
        spray.Rate = rate;
        spray.Loops = true;
        spray.Duration = 1;
        return spray;
    }

    /// <summary>Adds the emitter to an effect.</summary>
    public static SceneObject With(this SceneObject effect, SceneObject part)
    {
        effect.AddChild(part);
        return effect;
    }

    /// <summary>A single round glow that follows its object.</summary>
    public static ParticleSystem Flash(float size, Colour colour, float life = 0.07f) => new()
    {
        Duration = 0,
        Burst = 1,
        ParticlesFollow = true,
        StartSpeed = 0,
        StartLifetime = life,
        StartSize = new Between(size * 0.85f, size * 1.15f),
        StartColour = colour,
        ColourOverLife = FadeOut,
        Shape = SpriteShape.Glow,
        Material = Material.Glowing(0.36f, cover: 0.45f),
    };

    /// <summary>A four-pointed flash at a random angle.</summary>
    public static ParticleSystem Star(float size, Colour colour, float life = 0.07f)
    {
        var star = Flash(size, colour, life);
        star.Shape = SpriteShape.Star;
        star.SortingOrder = 1;
        star.Material = Material.Glowing(0.25f, cover: 0.9f);
        return star;
    }

    /// <summary>Pointed tongues of light that shoot out of their object and follow it.</summary>
    public static ParticleSystem Tongues(int count, float length, Colour colour, float angle, float life = 0.07f) => new()
    {
        Duration = 0,
        Burst = count,
        ParticlesFollow = true,
        Emitter = EmissionShape.Cone(angle),
        StartSpeed = new Between(length * 0.3f / life, length * 0.6f / life),
        StartLifetime = life,
        StartSize = length * 0.3f,
        StartColour = colour,
        ColourOverLife = FadeOut,
        Facing = ParticleFacing.Velocity,
        Stretch = -life * 1.6f,
        Shape = SpriteShape.Glow,
        Material = Material.Glowing(0.34f, cover: 0.8f),
    };

    public static ParticleSystem Flames(int count, float size, float speed, float life, float angle = 180) => new()
    {
        Duration = 0,
        Burst = count,
        Emitter = EmissionShape.Cone(angle, size * 0.15f),
        StartSpeed = new Between(speed * 0.25f, speed),
        Drag = 5,
        Acceleration = new(0, 5, 0),
        StartLifetime = new Between(life * 0.6f, life),
        StartSize = new Between(size * 0.45f, size),
        Spin = new Between(-90, 90),
        SizeOverLife = Swelling,
        StartColour = new ColourBetween(Colour.White, new Colour(0xd8ccc4)),
        Shape = SpriteShape.Fire,
        Material = Burning(),
    };

    /// <summary>The heart of an explosion: one ball of fire that swells at once, rolls and burns out.</summary>
    public static SceneObject Fireball(float size, float life) => new("Fireball")
    {
        At = new(0, 0, size * 0.15f),
        Components =
        [
            new BillboardController { Size = new(size), Shape = SpriteShape.Fire, Material = Burning() },
            new ScaleOverLifetimeAnimation { Lifetime = life, ScaleOverLifetime = Curve.Linear((0, 0.35f), (0.15f, 0.8f), (1, 1)) },
            new FlowSpritesheetAnimation { Lifetime = life, WarpScaleOverFraction = Curve.Linear((0, -0.4f), (1, 0.8f)) },
        ],
    };

    public static ParticleSystem Smoke(int count, float size, float speed, float life, Colour colour, float angle = 180) => new()
    {
        Duration = 0,
        Burst = count,
        Emitter = EmissionShape.Cone(angle, size * 0.1f),
        StartSpeed = new Between(speed * 0.25f, speed),
        Drag = 3.5f,
        Acceleration = new(0.8f, 3, 0.4f),
        StartLifetime = new Between(life * 0.65f, life),
        StartSize = new Between(size * 0.65f, size),
        StartColour = colour,
        Spin = new Between(-40, 40),
        SizeOverLife = Swelling,
        ColourOverLife = FadeInAndOut,
    };

    public static ParticleSystem Sparks(int count, float speed, float life, Colour colour, float angle = 80, float size = 0.16f) => new()
    {
        Duration = 0,
        Burst = count,
        Emitter = EmissionShape.Cone(angle),
        StartSpeed = new Between(speed * 0.4f, speed),
        Acceleration = Gravity,
        StartLifetime = new Between(life * 0.5f, life),
        StartSize = size,
        StartColour = colour,
        ColourOverLife = FadeOut,
        Facing = ParticleFacing.Velocity,
        Shape = SpriteShape.Glow,
        Material = Material.Glowing(0.3f, cover: 0.9f),
    };

    /// <summary>Clods and splinters that tumble and fall.</summary>
    public static ParticleSystem Debris(int count, float size, float speed, Colour colour, float angle = 45) => new()
    {
        Duration = 0,
        Burst = count,
        Emitter = EmissionShape.Cone(angle),
        StartSpeed = new Between(speed * 0.4f, speed),
        Acceleration = Gravity,
        StartLifetime = new Between(speed * 0.08f, speed * 0.12f),
        StartSize = new Between(size * 0.4f, size),
        StartColour = colour,
        Spin = new Between(-500, 500),
        Shape = SpriteShape.Square,
    };

    /// <summary>A ring that expands to the given size.</summary>
    public static ParticleSystem Wave(float size, Colour colour, float life, bool liesOnGround = false, bool follows = false) => new()
    {
        Duration = 0,
        Burst = 1,
        ParticlesFollow = follows,
        StartSpeed = 0,
        StartLifetime = life,
        StartSize = size,
        StartColour = colour,
        SizeOverLife = Curve.Linear((0, 0.15f), (0.3f, 0.7f), (1, 1)),
        ColourOverLife = new Gradient((0.1f, Colour.White), (1, Colour.White.Fade(0))),
        Facing = liesOnGround ? ParticleFacing.Fixed : ParticleFacing.Camera,
        StartRotation = liesOnGround ? new Vector3(90, 0, 0) : Vector3.Zero,
        Shape = SpriteShape.Ring,
        Material = Material.Glowing(0.2f, cover: 0.4f),
    };

    private static Material Burning() => Material.Glowing(0.25f, cover: 0.9f);
}
