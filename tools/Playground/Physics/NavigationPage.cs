/*
 * Bakes a navigation mesh over a walled yard with obstacles and draws both the mesh and some paths
 * across it. Show first places the obstacles, then bakes from the physics world, then adds the
 * mesh as a surface, and only then asks for paths, since each step builds on the one before. Paths
 * are turned into lines by Over, which walks them in short steps to follow the ground. The mesh
 * itself is cut by Drape into small triangles for the same reason. One NavPath is reused for all
 * the queries, which works because drawing copies the points out at once.
 */
using Brakmoor.Client.Content;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Navigation;
using Brakmoor.Engine.Physics;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Physics;

internal static class NavigationPage
{
    /// <summary>
    /// The outer walls stand at this distance from the middle, and the bake gets the same figure,
    /// so the two change together.
    /// </summary>
    private const float Half = 45;

    private static readonly Vector3 Start = new(-38, 0, -36), Court = new(28, 0, 28);
    /// <summary>
    /// Keeps lines clear of the ground. The mesh is drawn at half this height, so that paths lie
    /// above it.
    /// </summary>
    private static readonly Vector3 Lift = new(0, 0.5f, 0);

    [Page("navigation", "The baked mesh and paths over it: red ends at a closed court. The white one follows the mouse.")]
    public static void Show(World world)
    {
        world.Add(Props.Yard());
        world.Add(Orbit.Camera(new(-22, 86, -82), new(0, 0, -9), fieldOfView: 48));
        AddObstacles(world);
        var mesh = NavMeshBake.Run(new ColliderGround(world.Physics), new BakeSettings { Half = Half }, [Start, Court]);
        world.Add(new NavigationSurface(mesh));
        world.Add(Draw(mesh));

        var path = new NavPath();
        foreach (var target in (Vector3[])[new(0, 5, 8), new(36, 0, -4), new(-34, 0, 36), Court])
        {
            world.Navigation.FindPath(Start, target, path);
            // An incomplete path is still drawn, in red, as far as it leads. The line is added to
            // the world before Draw, which reads the world from it.
            Draw(path, world.Add(Props.Line(new Colour(path.Status == PathStatus.Complete ? 0xffc21eu : 0xff3a24), 0.45f)));
        }

        var toMouse = world.Add(Props.Line(Colour.White, 0.45f));
        world.Add(new EveryFrame((_, _) =>
        {
            var ray = world.Stage.MainCamera!.ScreenToRay(world.Input.Mouse.Position);
            // When the ray meets nothing or no path is found, the line keeps its last shape.
            if (world.Physics.RayCast(ray.Origin, ray.Direction, 500, LayerMask.All, out var hit)
                && world.Navigation.FindPath(Start, hit.Point, path))
                Draw(path, toMouse);
        }));
    }

    private static void AddObstacles(World world)
    {
        AddWalls(world, Vector3.Zero, Half);
        AddWalls(world, Court, 8);
        // Three plates form a bridge along Z: up from the ground at -32 to a height of 5 at -14,
        // level to 14, and down again to 32. The first target of Show, at height 5, lies on its
        // deck.
        world.Add(Props.Ramp(new(0, 0, -32), new(0, 5, -14), 10, Surfaces.Concrete));
        world.Add(Props.Ramp(new(0, 5, -14), new(0, 5, 14), 10, Surfaces.Concrete));
        world.Add(Props.Ramp(new(0, 0, 32), new(0, 5, 14), 10, Surfaces.Concrete));
        world.Add(Props.Block(new(-33, 1.5f, -14), new(24, 3, 0.6f), Surfaces.Rust));
        world.Add(Props.Block(new(-24, 2, 20), new(18, 4, 8), Surfaces.Timber, heading: 20));
        world.Add(Props.Block(new(-20, 1.5f, -29), new(4, 3, 9), Surfaces.Timber, heading: -25));
        world.Add(Props.Block(new(22, 2, -6), new(7, 4, 16), Surfaces.Timber, heading: 10));
        world.Add(Props.Block(new(28, 1.5f, -30), new(10, 3, 4), Surfaces.Rust, heading: 40));
    }

    /// <summary>
    /// Four walls, 2 high, make a closed square with no gate. Around the court at 28 with a half of
    /// 8 they run from 20 to 36, which is what keeps paths from getting in.
    /// </summary>
    private static void AddWalls(World world, Vector3 centre, float half)
    {
        foreach (float side in (float[])[-half, half])
        {
            world.Add(Props.Block(centre + new Vector3(side, 1, 0), new(0.6f, 2, 2 * half), Surfaces.Concrete));
            world.Add(Props.Block(centre + new Vector3(0, 1, side), new(2 * half, 2, 0.6f), Surfaces.Concrete));
        }
    }

    private static void Draw(NavPath path, LineRenderer line) => line.Points = [.. Over(path.Corners, line.World)];

    /// <summary>A path has corners only where it turns; to be seen it must also follow the ground between them.</summary>
    private static IEnumerable<Vector3> Over(List<Vector3> corners, World world)
    {
        var at = corners[0];
        foreach (var corner in corners)
        {
            // Compared without height, since the height of the walker comes from the ground and
            // need not equal that of the corner.
            while (at.XZ() != corner.XZ())
            {
                // Takes the corner at the walker's own height, so a step is one unit measured
                // flat. Corners 2.5 apart give points at 1, 2 and 2.5. The last step lands exactly
                // on the corner, which ends the loop.
                at = Vector3.MoveTowards(at, corner with { Y = at.Y }, 1);
                // With no mesh within reach the previous height is kept.
                if (world.Navigation.FindNearest(at, 1, out var ground))
                    at.Y = ground.Position.Y;
                yield return at + Lift;
            }
        }
    }

    public static MeshRenderer Draw(NavMesh mesh)
    {
        uint[] tints = [0x1c4666, 0x245470, 0x173a56, 0x2e607c, 0x1e4c5e];
        var builder = new MeshBuilder();
        for (int polygon = 0; polygon < mesh.PolygonCount; polygon++)
        {
            builder.Surface = new Surface(tints[polygon % tints.Length]);
            var corners = mesh.CornersOf(polygon);
            // Splits the polygon into a fan of triangles around its first corner, which needs
            // convex polygons. Five corners give three triangles.
            for (int i = 2; i < corners.Length; i++)
                Drape(polygon, [corners[0], corners[i - 1], corners[i]]);
        }
        return new MeshRenderer(new Mesh(builder.Mesh)) { Shadow = Shadow.None };

        // Halves a triangle's longest side until it is small enough to follow the ground.
        void Drape(int polygon, Vector2[] triangle)
        {
            int longest = Enumerable.Range(0, 3).MaxBy(i => Vector2.Distance(triangle[i], triangle[(i + 1) % 3]));
            var (from, to, opposite) = (triangle[longest], triangle[(longest + 1) % 3], triangle[(longest + 2) % 3]);
            // A longest side of 10 is cut to 5 and then to 2.5, which is below the limit of 4.
            // Both halves keep the order of the corners, so the faces do not flip.
            if (Vector2.Distance(from, to) < 4)
            {
                builder.Face(Vector3.UnitY, [.. triangle.Select(corner => corner.OnGround(mesh.HeightAt(polygon, corner)) + Lift / 2)]);
                return;
            }

            Drape(polygon, [from, (from + to) / 2, opposite]);
            Drape(polygon, [(from + to) / 2, to, opposite]);
        }
    }
}
