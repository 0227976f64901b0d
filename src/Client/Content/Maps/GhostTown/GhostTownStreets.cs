/*
 * Builds the meshes of the town that stand on the ground or hang over it, from the coordinates in
 * GhostTownPlan. Build fills the builder it was given, at that builder's level: rails first, then
 * litter if it is the near level, then the plan's props. Festoons needs no instance and uses a
 * builder of its own, so the strings have a single level of detail.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the town's solid scenery, rails, litter and festoons at the builder's level of detail.</summary>
internal sealed class GhostTownStreets(MeshBuilder builder)
{
    private static readonly uint[] FlagColours = [0x84483e, 0x9c9480, 0x485c70, 0x8c7a48];

    private static MapPlan Plan => GhostTownPlan.Map;

    /// <summary>Strings of bulbs, with the faded flags of the last gala between them.</summary>
    public static MeshData Festoons()
    {
        var strings = new MeshBuilder();
        foreach (var (from, to) in GhostTownPlan.Festoons)
        {
            strings.Wire(from, to);
            // About one bulb or flag for each 0.75 metres: a string of 14.56 metres is cut into 19
            // steps. The ends stay empty.
            int count = (int)(Vector3.Distance(from, to) / 0.75f);
            var along = (to - from) / count * 0.32f;
            var normal = Vector3.Cross(along, Vector3.UnitY).Normalized();
            for (int i = 1; i < count; i++)
            {
                // A hash instead of a random source, so that each bake leaves out the same bulbs
                // and flags.
                float way = i / (float)count, fate = Noise.Hash(i, (int)from.Z);
                // The sag is 0 at the ends and 0.9 metres halfway, which puts the lowest bulb
                // about 5.2 metres up.
                var at = Vector3.Lerp(from, to, way) - Vector3.UnitY * (3.6f * way * (1 - way));
                if (fate < (i % 2 == 0 ? 0.25f : 0.5f))
                    continue;

                if (i % 2 == 0)
                {
                    // This glow is above Lamplight's minimum, so the bulbs become lamps in the
                    // bake.
                    strings.Surface = Facades.Bulb with { Glow = 0.55f };
                    using (strings.At(at))
                        strings.Lathe([new(0, -0.14f), new(0.05f, -0.09f), new(0, 0)], 0, 5);
                    continue;
                }

                strings.Surface = Surfaces.Canvas.Tint(FlagColours[i / 2 % FlagColours.Length]);
                // Flags with a fate below 0.5 were skipped, so the lower tip swings up to 0.2
                // metres, towards one side.
                Vector3[] flag = [at - along, at + along, at - Vector3.UnitY * 0.42f + normal * (fate - 0.5f) * 0.4f];
                strings.Face(normal, flag);
                strings.Face(-normal, flag);
            }
        }
        return strings.Mesh;
    }

    public MeshData Build()
    {
        foreach (var (at, length) in GhostTownPlan.Sidings)
        {
            // Disposing restores the builder's place, or the second track would be laid relative
            // to the first.
            using (Plan.MoveTo(builder, at))
                Track(length);
        }
        if (Prop.IsNear(builder))
            Litter();
        return Plan.Build(builder, Plan.Props);
    }

    private void Track(float length)
    {
        builder.Surface = Surfaces.Timber.Tint(0x5a4636);
        builder.Variety = 0.2f;
        // For 37 metres this lays 41 sleepers, from z -18 to 18, half a metre inside both ends.
        for (float z = 0.5f - length / 2; z < length / 2; z += 0.9f)
        {
            using (builder.At(0, 0.04f, z, pitch: -90))
                builder.Panel(0, 0, 0, 3, 0.32f);
        }
        builder.Surface = Surfaces.Steel.Tint(0x9a8074);
        // The builder keeps its settings, so the variety of the sleepers has to be cleared for the
        // rails and what follows.
        builder.Variety = 0;
        builder.Both(_ => builder.Box(0.95f, 0.07f, 0, 0.13f, 0.13f, length, bevel: 0));
    }

    /// <summary>Bricks, slates, planks and paper, near the walls that they came from.</summary>
    private void Litter()
    {
        // The fixed seed repeats the same litter in each bake. One more draw inside the loop would
        // move all that comes after it.
        var random = new RandomSource(21);
        for (int i = 0; i < 2800; i++)
        {
            var at = new Spot(random.Range(-66, 66f), random.Range(-76, 76f), random.Range(0, 360f));
            float fromWall = Plan.Land.FlatDistance(at.X, at.Z), size = random.Range(0.7f, 1.3f);
            // The random limit thins the litter out: everything within a metre of a wall stays,
            // about half at four metres and nothing beyond seven. Zero or less means inside a
            // building.
            if (fromWall <= 0 || fromWall > random.Range(1, 7f) || Plan.Land.Outside(at.X, at.Z) > 0)
                continue;

            float y = fromWall < 1.7f ? 0.12f : 0.05f;
            using var _ = builder.At(at.X, y, at.Z, pitch: -90 + random.Range(-9, 9f), yaw: at.Turn, scale: size);
            var (surface, width, length) = (i % 6) switch
            {
                0 => (Surfaces.Timber, 0.2f, 1.5f),
                1 => (Surfaces.Canvas.Tint(0x9c9684), 0.35f, 0.45f),
                2 or 3 => (Surfaces.Rock.Tint(0x5a5e6c), 0.3f, 0.4f),
                _ => (Surfaces.Rock.Tint(0x745044), 0.2f, 0.4f),
            };
            builder.Surface = surface;
            // Remainders 4 and 5 share the brick's colour and size, but 5 alone gets thickness.
            if (i % 6 == 5)
                builder.Box(0, 0, -0.03f, width, length, 0.17f, bevel: 0);
            else
                builder.Panel(0, 0, 0, width, length);
        }
    }
}
