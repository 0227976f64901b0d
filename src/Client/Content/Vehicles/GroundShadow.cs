using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Modelling;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>The soft dark patch that ties a vehicle to the ground, also where the sun's shadows do not reach.</summary>
internal static class GroundShadow
{
    private const float Darkest = 0.4f, Core = 0.22f, Rim = 0.5f;

    private static readonly Mesh Patch = Build();

    [Template(VehicleCreator.ShadowPath)]
    private static SceneObject Create() => RenderersContainer.AddTo(new MeshRenderer(Patch, Material.Smoke()) { Shadow = Shadow.None });

    private static Mesh Build()
    {
        var model = new MeshBuilder { Surface = new Surface(0x000000, Gloss: 1) };
        model.Lathe([new(Rim, 0), new(Core, 0), new(0, 0)], 0, 16);

        // Without normals it is as dark from the side as from above.
        model.Mesh.Change(vertex => vertex with
        {
            Normal = Vector3.Zero,
            Light = Darkest * MathX.InverseLerp(Rim, Core, vertex.Position.Length()),
        });
        return new Mesh(model.Mesh);
    }
}
