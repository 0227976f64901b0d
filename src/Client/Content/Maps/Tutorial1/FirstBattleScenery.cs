using Brakmoor.Client.Render;
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.Sprays;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Client.Content;

/// <summary>The moor and the sand pit as they are seen. Nothing of it can be driven into.</summary>
public sealed class FirstBattleScenery : MapScenery
{
    private const string Ground = "Ground", Face = "Face", Works = "Works", Water = "Water", Shrubs = "Shrubs", Grass = "Grass";
    private const int Rays = 10;
    private const float AlwaysNear = -1000;

    private static readonly int[] GrassTries = [34_000, 10_000];

    internal static readonly Vector3 TowardsSun = Looks.FirstBattle.Light.TowardsSun;

    public override MapPlan Plan => FirstBattlePlan.Map;

    public override SceneLook Look => Looks.FirstBattle;

    protected override IEnumerable<SceneObject> Show(Baked baked)
    {
        var batches = new StaticBatchingVolume(baked)
            .Add(Ground, new Material(Shading.Ground) { Texture = baked.Texture(Ground) }, Shadow.Still)
            .Add(Face, new Material(), Shadow.Still)
            .Add(Works, new Material(), Shadow.Still)
            .Add(Water, new Material(), Shadow.None)
            .Add(Shrubs, new Material(Shading.Foliage), Shadow.Still)
            .Add(Grass, new Material(Shading.Grass), Shadow.None);

        // Far solids lose their shine at the lower graphics levels, and ponds that do not mirror the sky look painted.
        foreach (var pond in batches.BatchesOf(Water))
            pond.DistanceBias = AlwaysNear;
        return [batches, CampSmoke()];
    }

    // The player waits for this on a first start, so all that can is made side by side, and few rays are sent.
    protected override Baked Bake()
    {
        _ = Plan;   // makes the land's fields, once and on all cores
        var paint = new PlateauPaint();
        var near = BackgroundTask.Run(() => BuildWorks(Near));
        var face = BackgroundTask.Run(BuildFace);
        var far = BuildWorks(Far);
        var shade = new Occlusion(far, face.Result) { Rays = Rays };
        Func<Mesh[]>[] recipes =
        [
            () => Squares(16, BakeCache.InParallel(2, level => FirstBattleGreen.Grass(GrassTries[level], paint, shade))),
            () => [.. Squares(110, PlateauMesh.Moor()), .. Squares(50, PlateauMesh.Floor()), new(PlateauMesh.Fells())],
            () => Squares(36, near.Result, far),
            () => Squares(44, face.Result),
            () => FirstBattleGreen.Shrubs(shade),
        ];
        var texture = BackgroundTask.Run(() => paint.Paint(shade));
        var meshes = BakeCache.InParallel(recipes.Length, i => recipes[i]());
        return new Baked()
            .Add(Grass, meshes[0])
            .Add(Ground, meshes[1])
            .Add(Works, meshes[2])
            .Add(Face, meshes[3])
            .Add(Shrubs, meshes[4])
            .Add(Ground, texture.Result)
            .Add(Water, new Mesh(PlateauMesh.Ponds()));
    }

    private static Mesh[] Squares(float size, params MeshData[] levels) => [.. StaticBatchingVolume.Bake(size, levels)];

    private static MeshData BuildWorks(int level) =>
        Shaded(new FirstBattleWorks(BuilderFor(level)).Build());

    private static MeshData BuildFace()
    {
        var builder = new MeshBuilder();
        PitFace.Build(builder);
        return Shaded(builder.Mesh);
    }

    private static MeshData Shaded(MeshData mesh)
    {
        new Occlusion(mesh) { Rays = Rays }.Bake(mesh, reach: 2.5f, darkest: 0.46f);
        return mesh;
    }

    // It rises above the rim, so that it gives the enemy away.
    private static SceneObject CampSmoke()
    {
        var smoke = Smoke(0, size: 5, speed: 1, life: 8, Soot.Fade(0.6f)).Steadily(5);
        smoke.Acceleration = new(1.2f, 12, 2);
        return new SceneObject("CampFire")
        {
            At = FirstBattlePlan.Map.Ground(FirstBattleMarks.Camp) + Vector3.UnitY * 1.6f,
            Components = [smoke, Flames(0, size: 1.8f, speed: 1, life: 0.8f).Steadily(14)],
        };
    }
}
