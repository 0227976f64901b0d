/*
 * Builds the first battle's scene from the battlefield, the props that the lessons refer to, the
 * invisible walls and the three films. The props go into a reference container first, because the
 * walls share two of its triggers; the controller then receives the films and sits on one object
 * with both containers. Rings and the trigger start inactive and wait for a lesson to switch them
 * on. The small factory methods stand each prop on the map's ground and return the component that
 * the lessons work with.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Content;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.FirstBattleMarks;

namespace Brakmoor.Client.Tutorials;

/// <summary>The scene of the scripted first battle: the moor and the pit, with the tutorial's props and scenarios.</summary>
public static class FirstBattleScene
{
    /// <summary>A short burst. Damage earns experience, and the first battle must not reach the second level.</summary>
    private const float BarrelHealth = 120;

    /// <summary>
    /// Every trigger box has the first height; the second is that of the light line over a ring.
    /// </summary>
    private const float ZoneHeight = 12, LineHeight = 22;

    private static MapPlan Plan => FirstBattlePlan.Map;

    [Template(SceneList.Folder + nameof(SceneType.Tutorial1), IsHeavy = true)]
    private static SceneObject Create()
    {
        var scene = Battlefield.Create(SceneType.Tutorial1, new FirstBattleScenery());
        var refs = new HardTutorialReferenceContainer
        {
            CameraDirection1stScenario = scene.AddChild(Plan.Stand("Start", Start)).Transform,
            PlatoTrigger = scene.AddChild(Trigger(PlatoTrigger)),
            SecondMovementTrainingCheckpoint = scene.AddChild(Checkpoint(FirstRing)),
            CameraRotationPointCheckpoint = scene.AddChild(Checkpoint(SecondRing)),
            FindEnemyLooktransform = scene.AddChild(Plan.Stand("Camp", Camp)).Transform,
            TNT = scene.AddChild(PowderKeg(scene)),
            FirstScenarioSkipTp = scene.AddChild(FirstBattleScenarios.OpeningSkipped()),
            SkyHalo = scene.AddChild(
                FirstBattleLights.Halo().AddComponent(new DesaturatingSkySphereHalo(Plan.Ground(HaloStart), Plan.Ground(HaloFinish)))),
        };
        // The two walls start in opposite states: the first is open and the second closed.
        var walls = new HardTutorialInvisibleWallsActivator
        {
            PlatoTrigger = refs.PlatoTrigger,
            PlatoTriggerWalls = scene.AddChild(Wall(PlatoWalls, isActive: false)),
            // The ring's own, so that the way into the pit cannot open while the player still drives.
            SecondCutsceneTrigger = refs.CameraRotationPointCheckpoint.SceneObject.Require<VehicleTrigger>(),
            SecondCutsceneWalls = scene.AddChild(Wall(SecondCutsceneWalls, isActive: true)),
        };
        // The order matters: a cutscene step only asks for the next film and does not name it.
        TutorialScenario[] scenarios = [FirstBattleScenarios.Opening(), FirstBattleScenarios.Trap(), FirstBattleScenarios.Blast()];
        scene.AddChild(new SceneObject("Tutorial")
        {
            Components = [refs, walls, new HardTutorialController { TutorialScenarios = scenarios }],
            Children = [.. scenarios.Select(scenario => scenario.SceneObject)],
        });
        return scene;
    }

    /// <summary>
    /// Builds a ring with a light line above it. One trigger is shared by the view's root and the
    /// checkpoint, and the walls find it again through that root.
    /// </summary>
    private static TutorialCheckpoint Checkpoint(Spot at)
    {
        var ring = FirstBattleLights.Ring();
        var line = new LineRenderer
        {
            Points = [Plan.Ground(at), Plan.Ground(at) + Vector3.UnitY * LineHeight], Width = 0.9f,
            Colours = new((0, FirstBattleLights.Guide), (1, FirstBattleLights.Guide.Fade(0))),
        };
        var trigger = new VehicleTrigger();
        var view = new CheckpointView(ring, line);
        var checkpoint = new TutorialCheckpoint(trigger, view);
        // The box is square and the ring round, so at its corners the zone reaches about 1.4 times
        // the radius.
        var volume = new BoxCollider { Size = new(RingRadius * 2, ZoneHeight, RingRadius * 2), IsTrigger = true };
        var root = Plan.Stand("Checkpoint", at, ring, line);
        // The movement lessons switch the ring on through Activate, one ring at a time.
        root.IsActive = false;
        root.Components = [volume, trigger, view, checkpoint];
        return checkpoint;
    }

    /// <summary>
    /// Returns the component rather than its object; the first movement lesson reaches the object
    /// through it to switch it on.
    /// </summary>
    private static VehicleTrigger Trigger(Zone zone)
    {
        var root = Plan.Stand("Trigger", zone.At);
        root.IsActive = false;
        root.AddComponent(new BoxCollider { Size = new(zone.Width, ZoneHeight, zone.Length), IsTrigger = true });
        return root.AddComponent(new VehicleTrigger());
    }

    /// <summary>
    /// The block goes on the navigation obstacle layer, and its active state decides whether the
    /// way is closed.
    /// </summary>
    private static SceneObject Wall(Zone zone, bool isActive)
    {
        var wall = Plan.Stand("Wall", zone.At, Solid.Block(zone.Width, height: 3, zone.Length, layer: Layers.NavigationObstacle));
        wall.IsActive = isActive;
        return wall;
    }

    /// <summary>
    /// Builds the barrel and also registers it with the scene, since its health is set there and
    /// not on the barrel. The same DestructableObject goes into the settings, onto the root and
    /// into the TNT component; the shooting lesson recognises the barrel's death by comparing that
    /// very object.
    /// </summary>
    private static TNT PowderKeg(SceneObject scene)
    {
        var prop = new PowderBarrel();
        var model = new MeshBuilder();
        prop.Build(model, seed: 0);

        var damageable = new DestructableObject();
        scene.AddComponent(new DestructableObjectsSettings { Datas = [new(nameof(TNT), damageable, BarrelHealth)] });

        // On the side that faces the tip: the weapons must see the point that they aim at.
        var focus = new FocusTarget();
        // Stays off until the aiming lesson points out the barrel.
        var marker = new GestureMarkerProvider { IsEnabled = false };
        var root = Plan.Stand(
            nameof(TNT),
            Barrel,
            [
                .. prop.Solids(),
                new SceneObject("Focus") { At = new(0, PowderBarrel.Height / 2, PowderBarrel.Radius + 0.1f), Components = [focus] },
                new SceneObject("Marker") { At = new(0, PowderBarrel.Height + 0.5f, 0), Components = [marker] },
            ]);
        // The mesh and the damageable go on before the TNT component, which ties the finished
        // parts together and is what the caller stores.
        root.Components = [new MeshRenderer(new Mesh(model.Mesh)), damageable];
        return root.AddComponent(new TNT { Damageable = damageable, FocusTarget = focus, GestureMarkerProvider = marker });
    }
}
