/*
 * Fills one mesh with the props, the railways and the scattered rock of the first battle. Build
 * runs once for an instance and adds each group to the shared builder, whose level decides how
 * much detail is made. Rockfall, Spoil and Stones choose places and sizes, and Stone shapes each
 * block. Each of the three has its own fixed seed, so a change in one does not move the rocks of
 * the others.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the props, rails and loose rock of the first battle, at the builder's level of detail.</summary>
internal sealed class FirstBattleWorks(MeshBuilder builder)
{
    public MeshData Build()
    {
        FirstBattlePlan.Map.Build(builder, FirstBattlePlan.Map.Props);
        foreach (var railway in FirstBattlePlan.Railways)
            Rails(railway);
        Rockfall();
        Spoil();
        Stones();
        return builder.Mesh;
    }

    private void Rails(GroundLine line)
    {
        // The gauge here runs from the middle of the line to one rail, so the rails lie 1.24
        // apart.
        const float gauge = 0.62f, step = 2.4f;
        for (float along = 0; along < line.Length - 1; along += step)
        {
            using var piece = builder.Along(On(along), On(along + step));
            // Measured in space and not along the map, so that rails on a slope still meet.
            float length = Vector3.Distance(On(along), On(along + step));
            builder.Surface = Surfaces.Rust.Tint(0x5e3c2a);
            builder.Both(_ => builder.Bar(0.075f, 4, [new(gauge, 0.14f, 0), new(gauge, 0.14f, length)]));
            builder.Surface = Surfaces.Timber.Tint(0x66523e);
            // Sleepers at a quarter and three quarters stay evenly spaced across the joints
            // between pieces.
            builder.Box(0, 0.02f, length * 0.25f, 1.9f, 0.12f, 0.3f, bevel: 0);
            builder.Box(0, 0.02f, length * 0.75f, 1.9f, 0.12f, 0.3f, bevel: 0);
        }

        Vector3 On(float along) => Plateau.On(line.At(along).X, line.At(along).Y);
    }

    /// <summary>Blocks on the scree, where nobody is sent.</summary>
    private void Rockfall()
    {
        var random = new RandomSource(14);
        for (int i = 0; i < 300; i++)
        {
            // The cube favours small blocks: a draw of 0.5 gives a size of about 0.78, while the
            // largest come near 2.7.
            float along = random.Range(0, Plateau.Rim.Length), size = 0.5f + MathF.Pow(random.Value(), 3) * 2.2f;
            var at = Plateau.Rim.At(along) + Plateau.Rim.RightAt(along) * random.Range(5, 13f);
            // Where the rim bends, a point well inside one stretch may lie close to another, so
            // the distance is tested again.
            if (Plateau.RoadDistance(at.X, at.Y) > 6 && Plateau.RimDistance(at.X, at.Y) < -3)
                Stone(at, size, Rgb.Mix(0x8c6240, 0xb8986a, random.Value()), random);
        }
    }

    /// <summary>Waste rock on the flanks of the tip.</summary>
    private void Spoil()
    {
        var random = new RandomSource(17);
        for (int i = 0; i < 110; i++)
        {
            // Even tries go to one side and odd ones to the other. The spread narrows downhill,
            // from 15 at x = 5 to 10.6 at x = 27. The 4.2 repeats the tip's half width in Plateau
            // and must follow it.
            float x = random.Range(5, 27f), aside = random.Range(4.2f, 16 - x * 0.2f) * (i % 2 * 2 - 1);
            float size = 0.25f + random.Value() * random.Value();
            Stone(new(x, Plateau.TipZ + aside), size, Rgb.Mix(0x7c5638, 0xa88a60, random.Value()), random);
        }
    }

    /// <summary>Stones too small for wheels to notice.</summary>
    private void Stones()
    {
        var random = new RandomSource(21);
        for (int i = 0; i < 620; i++)
        {
            var road = i % 2 == 0 ? Plateau.MoorRoad : Plateau.HaulRoad;
            var at = road.At(random.Range(0, road.Length)) + random.OnUnitCircle() * random.Range(2.5f, 20);
            float size = 0.14f + random.Value() * random.Value() * 0.5f, rim = Plateau.RimDistance(at.X, at.Y);
            if (Plateau.RoadDistance(at.X, at.Y) > 2.2f && MathF.Abs(rim) > 2)
                Stone(at, size, Rgb.Scale(rim < 0 ? 0x9a7850u : 0x77726au, random.Range(0.8f, 1.15f)), random);
        }
    }

    private void Stone(Vector2 at, float size, uint colour, RandomSource random)
    {
        float topWidth = random.Range(0.8f, 1.3f), topLength = random.Range(0.5f, 0.9f);
        using var _ = builder.At(Plateau.On(at.X, at.Y), random.Range(-25, 25f), random.Range(0, 360f), random.Range(-25, 25f), size);
        // Small stones are left out of the far level only after all draws are made. Returning
        // before them would shift the random sequence and put later stones in different places at
        // each level.
        if (size < 0.4f && !Prop.IsNear(builder))
            return;

        builder.Surface = Surfaces.Rock.Tint(colour);
        builder.Taper(0, 0.12f, 0, 1.5f, 0.85f, 1.1f, topWidth, topLength, 0.1f, bevel: size > 1.2f && Prop.IsNear(builder) ? 0.12f : 0);
    }
}
