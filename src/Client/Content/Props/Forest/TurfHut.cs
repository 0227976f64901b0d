using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A charcoal burner's log hut with a roof of turf, its door towards +z. A clan's banner hangs on each side.</summary>
public sealed record TurfHut(uint Banner) : Prop
{
    public static readonly Vector3 Chimney = new(2, 5.6f, -0.4f);

    private const float Width = 8, Length = 5, Eaves = 2.7f;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        for (float y = 0.2f; y < Eaves + 1.5f; y += 0.48f)
        {
            builder.Surface = Surfaces.Bark.Tint(Rgb.Mix(0x5b4636, 0x86684a, random.Value()));
            float width = y < Eaves ? Width : Width * (1 - (y - Eaves) / 1.9f);
            builder.Drum(Axis.X, 0, y, Length / 2 - 0.3f, 0.28f, width, bevel: 0, sides: 6);
            if (y < Eaves)
                builder.Both(_ => builder.Drum(Axis.Z, Width / 2 - 0.45f, y + 0.24f, 0, 0.28f, Length + 0.3f, bevel: 0, sides: 6));
        }
        builder.Surface = Surfaces.Timber.Tint(0x3a2c22);
        builder.Box(-1.3f, 1.05f, Length / 2, 1.3f, 2.1f, 0.15f, bevel: 0);
        builder.Surface = Surfaces.Ember with { Glow = 0.25f };
        builder.Box(1.5f, 1.6f, Length / 2, 1, 0.7f, 0.1f, bevel: 0);
        builder.Block(Chimney with { Y = 2 }, new(1.1f, Chimney.Y - 2, 1.1f), seed);
        builder.Both(_ =>
        {
            // The eaves end at the walls: farther out they have no collider, and would hide a vehicle from the camera.
            using (builder.At(0, Eaves + 1.7f, 0, roll: -24))
                builder.Block(new(1.9f, 0, 0), new(5, 0.6f, Length + 0.6f), seed, taper: 1);
            builder.Surface = Surfaces.Timber;
            builder.Bar(0.1f, 5, [new(3.8f, 0, 2.5f), new(3.8f, 8, 2.5f), new(2.2f, 7.9f, 2.5f)]);
            builder.Surface = Surfaces.Canvas.Tint(Banner);
            Vector2[] swallowtail = [new(2.3f, 7.8f), new(3.6f, 7.8f), new(3.6f, 4.6f), new(2.95f, 5.2f), new(2.3f, 4.6f)];
            builder.Extrude(Axis.Z, swallowtail, 2.47f, 2.53f, bevel: 0);
        });
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Eaves + 1, Length), Roof()];

    private static SceneObject Roof()
    {
        Vector3[] gable = [new(-Width / 2, Eaves, 0), new(0, Eaves + 2.3f, 0), new(Width / 2, Eaves, 0)];
        return Solid.Hull([.. gable.Select(point => point with { Z = Length / 2 }), .. gable.Select(point => point with { Z = -Length / 2 })]);
    }
}
