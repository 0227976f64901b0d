/*
 * Measures the work for a battle's picture that needs no window. Fill builds still scenery and
 * twelve vehicles from one shared box mesh. WithoutWindow moves the vehicles and runs a frame;
 * ReadyToDraw does the same and then gathers the stage into both draw lists, so the difference
 * between the two is the cost of the view and the gathering.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Engine.Modelling;
using Brakmoor.Engine.Rendering;
using Brakmoor.Engine.Scenes;

namespace Brakmoor.Benchmarks;

/// <summary>
/// A steady frame of a battle should allocate nothing in the picture: 12 moving models of 11 parts, 200 squares of scenery,
/// 1,200 particles and 12 trails. The graphics card's share is in <see cref="MillBenchmarks"/>.
/// </summary>
public class PictureBenchmarks
{
    private readonly World _world = new();
    private readonly Camera _camera = new();
    private readonly List<Transform> _vehicles = [];
    private readonly DrawList _meshes = new();
    private readonly SpriteBatch _sprites = new();

    [GlobalSetup]
    public void Fill()
    {
        var builder = new MeshBuilder();
        builder.Box(0, 0, 0, 2, 2, 2);
        var mesh = new Mesh(builder.Mesh);
        _world.Add(_camera);
        // Integer division makes rows of 14, ten units apart: i = 0 stands at x = -70, z = -30,
        // and i = 199 at x = -40, z = 110.
        for (int i = 0; i < 200; i++)
            _world.Add(new MeshRenderer(mesh) { Shadow = Shadow.Still }).Transform.Position = new Vector3(i % 14 - 7, 0, i / 14 - 3) * 10;
        for (int i = 0; i < 12; i++)
        {
            var vehicle = new SceneObject
            {
                Components = [new ModelRoot(), new TrailRenderer(), new ParticleSystem { Loops = true, Rate = 100 }],
                Children = [.. Enumerable.Range(0, 11).Select(_ => new MeshRenderer(mesh).SceneObject)],
            };
            _vehicles.Add(_world.Add(vehicle).Transform);
        }
    }

    [Benchmark(Baseline = true)]
    public void WithoutWindow()
    {
        // Swings each vehicle up to ten units to either side, one radian ahead of the one before
        // it, at depths from z = 20 to 53.
        for (int i = 0; i < _vehicles.Count; i++)
            _vehicles[i].Position = new Vector3(MathF.Sin((float)_world.Clock.Now + i) * 10, 0, 20 + i * 3);
        _world.Frame(Clock.Step);
    }

    [Benchmark]
    public void ReadyToDraw()
    {
        WithoutWindow();
        var view = new CameraView(_camera, _world.Stage);
        _meshes.Gather(_world.Stage, view);
        _sprites.Gather(_world.Stage, view);
    }
}
