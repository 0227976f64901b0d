using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Render;

/// <summary>Computes a set of points for a configuration, and shows them as small balls below its object.</summary>
public abstract class DistributionGenerator : Component
{
    private const float ViewScale = 0.05f;

    private readonly Material _material = new();

    private Mesh Ball => field ??= CreateBall();

    /// <summary>Replaces the previous points and their views.</summary>
    public abstract void OnGenerate();

    protected SceneObject SpawnLayerHost(int layerIndex) => SceneObject.AddChild(new SceneObject($"Layer_{layerIndex}"));

    protected void SpawnView(Vector3 position, SceneObject parent, int index)
    {
        var view = new SceneObject($"Point_{index}") { At = position, Components = [new MeshRenderer(Ball, _material)] };
        parent.AddChild(view).Transform.LocalScale = new Vector3(ViewScale);
    }

    private static Mesh CreateBall()
    {
        var builder = new MeshBuilder { Crease = 90 };
        builder.Lathe([new(0, -0.5f), new(0.43f, -0.25f), new(0.43f, 0.25f), new(0, 0.5f)], sides: 6);
        return new Mesh(builder.Mesh);
    }
}
