using Brakmoor.Client.Battle;
using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Content;

/// <summary>Creates the scene of a battle map from its plan.</summary>
public static class Battlefield
{
    private const float GroundMargin = 2 * LandMesh.Step;

    /// <param name="scenery">Creates the visuals. Not called in a process without a window.</param>
    public static SceneObject Create(SceneType map, MapPlan plan, Func<SceneObject> scenery) => new()
    {
        Components =
        [
            new MapBounds { GameBoundsSize = Land.Half, ArtworkBoundsSize = LandPaint.Half, TerrainBoundsSize = Land.Half + GroundMargin },
            new NavigationSurface(LoadNavigation(map)),
        ],
        Children =
        [
            ContainerHolder.World.Application.HasWindow ? scenery() : new SceneObject("Scenery"),
            Solids(plan),
            Bases(plan),
            ControlPoints(plan),
            Overview(plan),
            SceneSounds.Of(map),
        ],
    };

    /// <summary>Creates the colliders of the ground and of all props.</summary>
    public static SceneObject Solids(MapPlan plan)
    {
        var ground = MeshCollider.Terrain(new((Land.Half + GroundMargin) * 2), LandMesh.Step, plan.Land.Height);
        ground.SceneObject.Layer = Layers.Terrain;
        var props = plan.Props.Select(placed => plan.Stand(placed.Prop.GetType().Name, placed.At, [.. placed.Prop.Solids()]));
        return new SceneObject("Solids") { Children = [ground, .. props] };
    }

    /// <summary>Takes a second or two, so the game ships the result: see <see cref="NavigationFile"/>.</summary>
    public static NavMesh BakeNavigation(MapPlan plan, BakeSettings? settings = null)
    {
        using var world = new World();
        world.Add(Solids(plan));
        var ground = new ColliderGround(world.Physics, Layers.Masks.Ground, LayerMask.Of(Layers.NavigationObstacle));
        return NavMeshBake.Run(ground, settings ?? new BakeSettings { Half = Land.Half + 1 }, [plan.Ground(plan.Bases[0][0])]);
    }

    /// <summary>The baked navigation mesh, which is stored beside the map's code and embedded in the game.</summary>
    public static Stream NavigationFile(SceneType map) =>
        typeof(Battlefield).Assembly.GetManifestResourceStream($"{map}.nav") ?? throw new FileNotFoundException($"{map} is not baked.");

    private static NavMesh LoadNavigation(SceneType map)
    {
        using var file = NavigationFile(map);
        return NavMeshFile.Load(file);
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
