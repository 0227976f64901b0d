using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A timber platform with a ramp at either end along z. Its parapets are cover, and keep vehicles from sliding off.</summary>
public sealed record LoadingDeck : Prop
{
    private const float Height = 2.2f, HalfWidth = 4.6f, HalfTop = 3.5f, HalfLength = 12.5f;
    private const float Parapet = 1, Thickness = 0.4f;

    public override Vector2 Footing => new(HalfWidth, HalfLength);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Timber.Tint(0x856a4a);
        builder.Variety = 0.16f;
        float plank = IsNear(builder) ? 0.5f : 1;
        for (float z = -HalfLength; z < HalfLength; z += plank)
        {
            Vector3 start = new(0, FloorAt(z), z), end = new(0, FloorAt(z + plank), z + plank);
            float width = Vector3.Distance(start, end);
            using (builder.Along(start, end))
                builder.Box(0, -0.07f, width / 2, HalfWidth * 2, 0.14f, width + PlankOverlap, bevel: 0);
        }

        builder.Both(_ => Side(builder, plank));
        builder.Variety = 0;
    }

    public override IEnumerable<SceneObject> Solids()
    {
        Vector2[] floor = [new(-HalfLength - 1, -0.24f), new(-HalfTop, Height), new(HalfTop, Height), new(HalfLength + 1, -0.24f)];
        Vector2[] side = [new(-HalfLength, -1), .. Rail().Select(point => new Vector2(point.Z, point.Y)), new(HalfLength, -1)];
        return
        [
            Solid.Prism(floor, -HalfWidth, HalfWidth, Layers.Terrain),
            Solid.Prism(side, HalfWidth - Thickness / 2, HalfWidth + Thickness / 2),
            Solid.Prism(side, -HalfWidth - Thickness / 2, -HalfWidth + Thickness / 2),
        ];
    }

    private static float FloorAt(float z) => Height * MathX.InverseLerp(HalfLength, HalfTop, MathF.Abs(z));

    private static float ParapetAt(float z) => float.Lerp(Solid.MinHeight, Height + Parapet, FloorAt(z) / Height);

    private static Vector3[] Rail() =>
        [.. ((float[])[-HalfLength, -HalfTop, HalfTop, HalfLength]).Select(z => new Vector3(HalfWidth, ParapetAt(z), z))];

    private static void Side(MeshBuilder builder, float plank)
    {
        builder.Surface = Surfaces.Timber.Tint(0x7a5c3e);
        builder.Variety = 0.22f;
        for (float z = -HalfLength + plank / 2; z < HalfLength; z += plank)
            builder.Box(HalfWidth, ParapetAt(z) / 2 - 0.15f, z, 0.16f, ParapetAt(z) + 0.1f, plank + PlankOverlap, bevel: 0);

        builder.Surface = Surfaces.Bark;
        foreach (float z in (float[])[-HalfLength, -8, -HalfTop, HalfTop, 8, HalfLength])
            builder.Drum(Axis.Y, HalfWidth, ParapetAt(z) / 2, z, Thickness * 0.6f, ParapetAt(z) + 0.4f, bevel: 0, sides: 7);
        builder.Surface = Surfaces.Enamel;
        builder.Variety = 0;
        builder.Bar(0.12f, 4, Rail());
    }
}
