using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Effects for spawning, damaged and wrecked vehicles.</summary>
internal static class VehicleEffects
{
    private const float BurnSeconds = 7, FireSmokeLife = 2.2f;

    /// <summary>Uses more and smaller puffs than a fire, because players look through the smoke of their own vehicle.</summary>
    public static readonly VehicleLowHpEffect.VehicleLowHpEffectParameters[] SmokeLevels =
    [
        new(0.4f, new Between(1.1f, 1.6f), Colour.White.WithOpacity(0.35f), Emission: 8),
        new(0.2f, new Between(1.4f, 2), new Colour(0x9a9a9a).WithOpacity(0.55f), Emission: 9),
        new(0.1f, new Between(1.7f, 2.4f), new Colour(0x484848).WithOpacity(0.75f), Emission: 11),
    ];

    /// <summary>Makes a model look burnt: its embers die down, and it dissolves as the last smoke clears.</summary>
    public static SceneObject AsWreck(SceneObject model)
    {
        var renderers = model.AllBelow<Renderer>();
        renderers[0].Material = Material.Burnt();
        var decay = new DissolveWithTime
        {
            Renderers = renderers,
            DissolveTime = BurnSeconds + 1.4f,
            FinishDissolveValue = 1,
            DissolveCurve = Curve.Linear((0.8f, 0), (1, 1)),
            CorpseColorTransitionTime = 2.5f,
            CorpseStartColor = new Vector4(1.6f, 1.2f, 1, 1),
            CorpseFinishColor = new Vector4(0.9f, 1, 1.1f, 1),
            FresnelColorTransitionTime = BurnSeconds,
            FresnelStartColor = Fire.ToVector4(),
            FresnelFinishColor = new Colour(0x8a2a08).ToVector4(),
        };
        model.Components = [decay, new DissolveWithTimeActivator { DissolveWithTimeBehaviour = decay }];
        return model;
    }

    [Template(VisualEffect.Folder + VehicleVFXController.SmallSmoke)]
    private static SceneObject SmallDamageSmoke() => DamageSmoke(radius: 0.15f);

    [Template(VisualEffect.Folder + VehicleVFXController.Smoke)]
    private static SceneObject LargeDamageSmoke() => DamageSmoke(radius: 0.35f);

    [Template(VisualEffect.Folder + VehicleVFXController.Arrival)]
    private static SceneObject Arrival()
    {
        var dust = Smoke(12, size: 1.7f, speed: 11, life: 0.9f, Dust.Fade(0.35f));
        dust.Emitter = EmissionShape.Ball(1.6f) with { Scale = new(1, 0, 1) };
        var wave = Wave(8, Colour.White.Fade(0.5f), life: 0.7f, liesOnGround: true);
        var motes = Sparks(26, speed: 8, life: 0.8f, Colour.White, size: 0.12f);
        motes.Emitter = EmissionShape.Cone(2, radius: 2.1f);
        motes.Acceleration = Vector3.Zero;
        return new SceneObject
        {
            Components = [new ParticleEffect(), dust],
            Children =
            [
                new SceneObject("Wave") { At = new(0, 0.15f, 0), Components = [wave] },
                new SceneObject("Motes") { Turned = Upwards, Components = [motes] },
            ],
        };
    }

    // Only the updraught lifts the flames, so they rise however the wreck is lying.
    [Template(VisualEffect.Folder + VehicleCorpseEffect.Fire)]
    private static SceneObject WreckFire()
    {
        var flames = For(BurnSeconds - 0.6f, Flames(0, size: 1.9f, speed: 1, life: 0.9f).Steadily(24));
        flames.Emitter = EmissionShape.Ball() with { Box = new(1.2f, 0.4f, 2.2f) };
        flames.Acceleration = new(0.5f, 15, 0.3f);
        var smoke = For(BurnSeconds, Smoke(0, size: 3, speed: 1, FireSmokeLife, new Colour(0x4a4642).Fade(0.8f)).Steadily(8));
        smoke.Acceleration = new(2.5f, 12, 1.2f);
        var embers = For(BurnSeconds - 1, Sparks(0, speed: 3, life: 1.3f, HotFire, angle: 180, size: 0.08f).Steadily(7));
        embers.Acceleration = new(1, 3, 0.5f);
        return new SceneObject
        {
            Components = [new AttachedParticleEffect()],
            Children = [new SceneObject("Blaze") { At = new(0, 1.1f, 0), Components = [smoke, flames, embers] }],
        };

        static ParticleSystem For(float seconds, ParticleSystem stream)
        {
            stream.Loops = false;
            stream.Duration = seconds;
            return stream;
        }
    }

    private static SceneObject DamageSmoke(float radius)
    {
        var smoke = Smoke(0, size: 1, speed: 0.6f, life: 1.3f, Haze).Steadily(0);
        smoke.Emitter = EmissionShape.Ball(radius);
        smoke.Acceleration = new(1.5f, 9, 0.7f);
        smoke.RatePerMetre = 0.5f;
        return Effect(new VehicleLowHpEffect(), smoke);
    }
}
