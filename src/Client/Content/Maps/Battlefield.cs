using Brakmoor.Client.Battle;
using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Navigation;
using Common.Core.Features.ContentDelivery;

namespace Brakmoor.Client.Content;

/// <summary>Creates the scene of a battle map from its plan.</summary>
public static class Battlefield
{
    /// <summary>In a process without a window the scenery is left out.</summary>
    public static SceneObject Create(SceneType map, MapScenery scenery) => new()
    {
        Components = [Bounds(scenery.Plan), new NavigationSurface(LoadNavigation(map))],
        Children =
        [
            ContainerHolder.World.Application.HasWindow ? scenery.Create() : new SceneObject("Scenery"),
            Solids(scenery.Plan),
            BreakableObjects.Create(scenery.Plan),
            Bases(scenery.Plan),
            ControlPoints(scenery.Plan),
            Overview(scenery.Plan),
            SceneSounds.Of(map),
        ],
    };

    /// <summary>Creates the colliders of the ground and of all props that cannot break.</summary>
    public static SceneObject Solids(MapPlan plan)
    {
        var solids = new SceneObject("Solids");
        if (plan.Land.CreateCollider() is { } ground)
        {
            ground.SceneObject.Layer = Layers.Terrain;
            solids.AddChild(ground);
        }
        solids.AddChild(Colliders(plan, plan.Props));
        return solids;
    }

    /// <summary>Creates the colliders that bots plan their paths around: the mesh is static, so barricades count as walls.</summary>
    public static SceneObject Obstacles(MapPlan plan) => new("Obstacles") { Children = [Solids(plan), Colliders(plan, plan.Breakables)] };

    /// <summary>Takes a second or two, so the game ships the result: see <see cref="NavigationFile"/>.</summary>
    public static NavMesh BakeNavigation(MapPlan plan, BakeSettings? settings = null)
    {
        using var world = new World();
        world.Add(Obstacles(plan));
        var ground = new ColliderGround(world.Physics, Layers.Masks.Ground, LayerMask.Of(Layers.NavigationObstacle));
        settings ??= new BakeSettings { Half = plan.Land.Reach + 1 };
        return NavMeshBake.Run(ground, settings, [.. plan.Bases.Select(spawnPoints => plan.Ground(spawnPoints[0]))]);
    }

    /// <summary>Opens the baked navigation mesh. It is in the map's bundle, or else beside its code and embedded in the game.</summary>
    public static Stream NavigationFile(SceneType map)
    {
        string name = $"{map}.nav";
        if (MapScenes.BundleOf(map) is { } bundle)
            return new MemoryStream(AssetBundleService.ReadFile(bundle, name));

        return typeof(Battlefield).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException($"{map} is not baked.");
    }

    private static NavMesh LoadNavigation(SceneType map)
    {
        using var file = NavigationFile(map);
        return NavMeshFile.Load(file);
    }

    private static MapBounds Bounds(MapPlan plan) => new()
    {
        GameBoundsSize = plan.Land.Reach,
        ArtworkBoundsSize = plan.Land.Reach + LandMesh.PaintMargin,
        TerrainBoundsSize = plan.Land.Reach + Land.Margin,
        Proportions = plan.Land.Half / plan.Land.Reach,
        Floors = plan.Floors,
    };

    private static SceneObject Colliders(MapPlan plan, IEnumerable<Placed> props) => new("Props")
    {
        Children = [.. props.Select(placed => Colliders(plan, placed))],
    };

    private static SceneObject Colliders(MapPlan plan, Placed placed)
    {
        var colliders = plan.Stand(placed.Prop.GetType().Name, placed.At, [.. placed.Prop.Solids()]);
        colliders.AddComponent(new SceneryPart(plan.PartAt(placed.At), placed.Prop.IsHull));
        return colliders;
    }

    private static SceneObject Bases(MapPlan plan)
    {
        PlayersSpawnGroup[] groups = [.. plan.Bases.Select(Base)];
        return new SceneObject("Bases")
        {
            Components = [new CheckpointsModeSpawnSettings { Groups = groups }],
            Children = [.. groups.Select(group => group.SceneObject)],
        };

        PlayersSpawnGroup Base(IReadOnlyList<Spot> spots, int team)
        {
            SceneObject[] points = [.. spots.Select(spot => plan.Stand("SpawnPoint", spot))];
            foreach (var point in points)
                point.Transform.LocalPosition += Vector3.UnitY;

            var group = new PlayersSpawnGroup { DefaultTeamOwner = (byte)team, SpawnPoints = [.. points.Select(point => point.Transform)] };
            group.SceneObject.Children = points;
            return group;
        }
    }

    private static SceneObject ControlPoints(MapPlan plan)
    {
        SceneObject[] points = [.. plan.ControlPoints.Select((spot, i) => plan.Stand($"{(char)('A' + i)}", spot, new ControlPointView()))];
        CheckpointSettingsData[] entries = [.. points.Select(point => new CheckpointSettingsData(point.Name, point.Transform))];
        return new SceneObject("ControlPoints")
        {
            Components = [new CheckpointsSettings { CheckpointRadius = ControlRing.Radius, Datas = entries }],
            Children = points,
        };
    }

    private static SceneObject Overview(MapPlan plan)
    {
        var view = new SceneObject("Overview") { At = plan.Overview.Eye, Components = [new GameCameraSpawnSettings()] };
        view.Transform.LookAt(plan.Overview.Target);
        return view;
    }
}
