using Brakmoor.Client.Render.Effects;
using Brakmoor.Client.Ui.Kit;
using Gameplay.Abilities;
using MorvelLib.SharedLogicClient.Gameplay.Abilities;
using QV.Gameplay.Weapons;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>The shield is a honeycomb in the team's colour, invisibility a bank of mist, the boost a pair of jets.</summary>
internal static class AbilityEffects
{
    /// <summary>At scale 1. A little more than half, so that the tallest towers and the longest guns fit inside.</summary>
    private const float ShieldRadius = 0.56f;

    private static readonly Colour Mist = new(0xdcecf4), Ghost = new(0x8fd4ff), Jet = new(0x4a8cff);

    private static readonly Lazy<Mesh> ShieldBall = new(() => ShieldMesh.Build(ShieldRadius));
    private static readonly Material GhostMaterial = new Material(Shading.Shell)
        .Set(MaterialProperty.Colour, Ghost)
        .Set(MaterialProperty.Transparency, 0.3f);

    [Catalogue]
    private static void AddTo(ResourceStore store)
    {
        foreach (var chassis in ChassisModels.All)
        {
            store.Add(new Template(Path.FindInvisibilityIn(chassis.Id), Vanish));
            store.Add(new Template(Path.FindInvisibilityOut(chassis.Id), Appear));
        }
    }

    [Template(ShieldAbilityView.TemplatePath)]
    private static SceneObject Shield()
    {
        var body = new RigidBody { IsKinematic = true };
        var collider = new SphereCollider { Radius = ShieldRadius };
        var animation = new ShieldAbilityVFXController
        {
            ShowPhase = new(
                DissLevel: Curve.Linear((0, 0.8f), (0.25f, 0.25f), (0.35f, 0)),
                Brightness: Curve.Linear((0.2f, 1.8f), (0.6f, 1))),
            HidePhase = new(
                DissLevel: Curve.Linear((0, 0), (0.08f, 0.3f), (0.5f, 0.8f), (0.6f, 1)),
                Brightness: Curve.Linear((0, 2), (0.5f, 0.6f))),
        };
        var skin = new MeshRenderer(ShieldBall.Value, new Material(Shading.Shell)) { Shadow = Shadow.None };
        return new SceneObject
        {
            Layer = Layers.PlayerShield,
            Components = [body, collider, skin, animation, new ShieldAbilityView(animation, collider, body)],
        };
    }

    [Template(VisualEffect.Folder + HitPresenter.AlliedShieldHit)]
    private static SceneObject AlliedShieldHit() => ShieldHit(Hue.OwnTeam);

    [Template(VisualEffect.Folder + HitPresenter.EnemyShieldHit)]
    private static SceneObject EnemyShieldHit() => ShieldHit(Hue.OtherTeam);

    [Template(VisualEffect.Folder + InvisibilityAbilityHandler.AlliedEffect)]
    private static SceneObject HalfInvisible() => Effect(new VehicleRenderEffect { ReplaceMaterial = GhostMaterial });

    [Template(VisualEffect.Folder + InvisibilityAbilityHandler.EnemyEffect)]
    private static SceneObject Invisible() => Effect(new VehicleRenderEffect());

    [Template(VisualEffect.Folder + SpeedBoostAbilityHandler.Fire)]
    private static SceneObject BoostFire()
    {
        var embers = Sparks(0, speed: 7, life: 0.35f, HotFire, angle: 14, size: 0.06f).Steadily(24);
        embers.Acceleration = Vector3.Zero;
        return Effect(
            new AttachedParticleEffect(),
            Tongues(0, length: 1.9f, Fire, angle: 7, life: 0.1f).Steadily(70),
            Tongues(0, length: 0.9f, Jet, angle: 10).Steadily(50),
            embers);
    }

    [Template(VisualEffect.Folder + SpeedBoostAbilityHandler.StartFire)]
    private static SceneObject BoostIgnition() => Effect(
        new AttachedParticleEffect(),
        Star(2.2f, HotFire, life: 0.12f),
        Wave(2.2f, Fire, life: 0.25f),
        Flames(6, size: 0.9f, speed: 12, life: 0.35f, angle: 22),
        Sparks(10, speed: 12, life: 0.45f, HotFire, angle: 35, size: 0.08f));

    // The streaks stay low, below the line of sight.
    [Template(VisualEffect.Folder + SpeedBoostAbilityHandler.SpeedLines)]
    private static SceneObject BoostSpeedLines() => Effect(new AttachedParticleEffect(), new ParticleSystem
    {
        ParticlesFollow = true,
        Emitter = EmissionShape.Cone(0) with { Box = new(8, 2.4f, 2) },
        StartSpeed = new Between(22, 30),
        StartLifetime = 0.3f,
        StartSize = 0.08f,
        StartColour = Colour.White.Fade(0.9f),
        ColourOverLife = FadeInAndOut,
        Facing = ParticleFacing.Velocity,
        Stretch = 0.1f,
        Shape = SpriteShape.Glow,
        Material = Material.Glowing(0.3f, cover: 0.8f),
    }.Steadily(55));

    [Template(VisualEffect.Folder + SpeedBoostAbilityHandler.Trail)]
    private static SceneObject BoostTrail() => Effect(new TrailEffect { Stock = 12 }, new TrailRenderer
    {
        FadeTime = 0.35f,
        Width = 0.12f,
        Colours = new((0, Fire), (1, Fire.Fade(0))),
        Shape = SpriteShape.Band,
        Material = Material.Glowing(0.25f, cover: 0.6f).Set(MaterialProperty.SecondColour, HotFire),
    });

    private static SceneObject ShieldHit(Colour team)
    {
        var sparks = Sparks(6, speed: 9, life: 0.3f, team, angle: 85, size: 0.1f);
        sparks.Acceleration = Vector3.Zero;
        return Effect(
            new InheritedVelocityEffect { Stock = 24 },
            Flash(1.5f, team, life: 0.12f),
            Wave(2, team, life: 0.25f, follows: true),
            sparks);
    }

    /// <summary>The mist moves with the vehicle and is thickest when its look changes.</summary>
    private static SceneObject Vanish() => MistBank(life: 1, speed: 0.8f, peak: 0.3f, follows: true);

    private static SceneObject Appear() => MistBank(life: 0.6f, speed: 7, peak: 0.05f, follows: false);

    private static SceneObject MistBank(float life, float speed, float peak, bool follows)
    {
        var mist = new ParticleSystem
        {
            Duration = 0,
            Burst = 18,
            ParticlesFollow = follows,
            Emitter = EmissionShape.Ball() with { Box = new(2.8f, 1.2f, 4.4f) },
            StartSpeed = new Between(speed / 2, speed),
            Drag = 2.5f,
            StartLifetime = new Between(life * 0.8f, life),
            StartSize = new Between(1.8f, 2.5f),
            StartColour = Mist.Fade(0.4f),
            Spin = new Between(-40, 40),
            SizeOverLife = Curve.Linear((0, 0.7f), (1, 1.25f)),
            ColourOverLife = new((0, Colour.White.Fade(0)), (peak, Colour.White), (1, Colour.White.Fade(0))),
        };
        var motes = Sparks(18, speed: 3, life, Ghost, angle: 180, size: 0.08f);
        motes.Emitter = mist.Emitter;
        motes.Acceleration = Vector3.UnitY * 3;
        return new SceneObject
        {
            Components = [new OneShotParticleEffect()],
            Children = [new SceneObject("Mist") { At = new(0, 0.9f, 0), Components = [mist, motes] }],
        };
    }
}
