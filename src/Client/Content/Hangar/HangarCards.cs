using Brakmoor.Engine.Modelling;
using Menu.VehiclesManagement;

namespace Brakmoor.Client.Content;

/// <summary>Placeholders on the turntable: a plus for an empty slot, a padlock for a locked one.</summary>
internal static class HangarCards
{
    [Catalogue]
    private static void AddTo(ResourceStore resources)
    {
        Add(resources, Path.HangarCards.Empty, Plus);
        Add(resources, Path.HangarCards.Locked, Padlock);
    }

    private static void Add(ResourceStore resources, string path, Action<MeshBuilder> shape)
    {
        var mesh = new Lazy<Mesh>(() => Build(shape));
        resources.AddTemplate(path, () => new SceneObject
        {
            Components = [new HangarSlotFillerCard(), new MeshRenderer(mesh.Value, new Material())],
        });
    }

    private static Mesh Build(Action<MeshBuilder> shape)
    {
        var builder = new MeshBuilder { Surface = Surfaces.Gunmetal };
        builder.Drum(Axis.Y, 0, 0.08f, 0, 1.1f, 0.16f);
        using (builder.At(0, 0.16f, 0, yaw: 32))
            shape(builder);

        return new Mesh(builder.Mesh);
    }

    private static void Plus(MeshBuilder builder)
    {
        builder.Box(0, 0.25f, 0, 0.16f, 0.5f, 0.16f, 0.02f);
        builder.Surface = Surfaces.Enamel.Tint(0xe0a41e);
        builder.Box(0, 1.25f, 0, 0.46f, 1.6f, 0.36f, 0.05f);
        builder.Box(0, 1.25f, 0, 1.6f, 0.46f, 0.35f, 0.05f);
    }

    private static void Padlock(MeshBuilder builder)
    {
        builder.Surface = Surfaces.Enamel.Tint(0xb98a3c);
        builder.Box(0, 0.6f, 0, 1.5f, 1.2f, 0.56f, 0.09f);

        builder.Surface = Surfaces.Dark;
        builder.Drum(Axis.Z, 0, 0.72f, 0, 0.15f, 0.58f);
        builder.Box(0, 0.48f, 0, 0.12f, 0.36f, 0.575f, bevel: 0);

        const int bends = 12;
        var bow = Enumerable.Range(0, bends + 1)
            .Select(bend => MathF.SinCos(bend * MathF.PI / bends))
            .Select(turn => new Vector3(turn.Cos * 0.46f, 1.55f + turn.Sin * 0.46f, 0));
        builder.Surface = Surfaces.Steel;
        builder.Tube(0.12f, [new(0.46f, 1.1f, 0), .. bow, new(-0.46f, 1.1f, 0)]);
    }
}
