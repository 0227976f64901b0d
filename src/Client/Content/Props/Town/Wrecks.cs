/*
 * Builds four derelict props, each a record that draws itself in Build around an origin on the
 * ground at its middle. Solids returns plain blocks that leave out what rises above the body, such
 * as luggage or a dome. Matching sides are described once and repeated by a half turn, by Both or
 * by a loop over signs. Surface and Variety are settings of the builder that last until changed,
 * so the order of statements decides how a part looks.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The last bus, along x with its nose at +x, sunk onto its rims.</summary>
public sealed record Bus(uint Colour) : Prop
{
    private const float Length = 7, Width = 2.5f, Height = 2.9f, Waist = 1.55f;

    public override Vector2 Footing => new(Length / 2, Width / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Enamel with { Colour = Colour, Gloss = 0.2f };
        // The lower body ends at 1.6 and the upper one starts at 1.25, so they overlap and leave
        // no gap at the waist.
        builder.Box(0, Waist / 2 + 0.2f, 0, Length, Waist - 0.3f, Width, 0.16f);
        builder.Surface = Surfaces.Enamel with { Colour = 0x9e9680, Gloss = 0.2f };
        builder.Taper(-0.05f, (Waist + Height) / 2 - 0.15f, 0, Length - 0.15f, Height - Waist + 0.3f, Width - 0.06f,
            topWidth: Length - 0.45f, topLength: Width - 0.1f, bevel: 0.3f);
        // Both placements declared with using var last to the end of the pass, so the end is
        // placed within the turned half.
        for (int side = 0; side < 2; side++)
        {
            using var turned = builder.At(0, 0, 0, yaw: side * 180);
            using (builder.At(0, 0, Width / 2))
                Flank(builder, seed + side);
            using var end = builder.At(Length / 2 - side * 0.08f, 0, 0, yaw: 90);
            builder.Surface = Facades.Hole;
            builder.Both(_ => builder.Panel(0.5f, 2.1f, -0.12f, 0.85f, 0.75f));
            builder.Panel(0, 0.95f, 0.1f, 0.9f, 0.7f);
        }

        builder.Surface = Surfaces.Rust;
        const float rack = Height + 0.3f;
        // Three sides of a frame, open towards the rear.
        builder.Bar(0.04f, 3, [new(-2.6f, rack, -0.8f), new(1, rack, -0.8f), new(1, rack, 0.8f), new(-2.6f, rack, 0.8f)]);
        for (int trunk = 0; trunk < 3; trunk++)
        {
            // The f gives mixes of 0, 0.5 and 1, where whole numbers would give 0, 0 and 1.
            builder.Surface = Surfaces.Timber.Tint(Rgb.Mix(0x6a4630, 0x53707a, trunk / 2f));
            // Trunks are 0.45 or 0.75 high around y = 3.1, so their undersides, at 2.875 and
            // 2.725, dip into the roof at 2.9 and do not float.
            using (builder.At(trunk * 1.15f - 2, Height + 0.2f, 0, yaw: trunk * 25 - 15))
                builder.Box(0, 0, 0, 0.85f, 0.45f + trunk % 2 * 0.3f, 1.2f, bevel: 0);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length, Height, Width)];

    /// <summary>
    /// Draws one long side with z = 0 on the flank and x from its middle, so the same code fits
    /// after the half turn. The seed is one higher on the second side, which varies the boards, the
    /// patch and the streaks.
    /// </summary>
    private void Flank(MeshBuilder builder, int seed)
    {
        builder.Surface = Facades.Hole;
        for (int window = 0; window < 6; window++)
            builder.Panel((window - 2.5f) * 1.02f, 2.1f, 0, 0.84f, 0.72f);
        builder.Both(_ => builder.ArchedPanel(2.1f, 0.3f, 0.03f, 1.35f, 0.85f));
        builder.Boards(-1, 2.1f, 1.8f, 0.92f, seed * 0.01f);
        builder.Surface = Surfaces.Rust.Tint(0x5e3c2c);
        builder.Panel(0, Waist, 0.025f, Length - 0.4f, 0.14f);
        builder.Patch(0, 0.55f, 2.8f, 0.5f, seed);
        builder.Surface = Surfaces.Enamel with { Colour = Colour, Gloss = 0.2f };
        for (int run = 0; run < 4; run++)
            builder.Streaks(run * 1.6f - 2.4f, Waist, 0.008f, 1.6f, 1.1f, 0x5e3020, seed + run);
        // The rims stand 0.03 further out than the tyres and so show in the middle of them. Wheels
        // and arches share x = 2.1 and must move together.
        builder.Both(_ => builder.Drum(Axis.Z, 2.1f, 0.42f, -0.05f, 0.3f, 0.3f, bevel: 0, sides: 8));
        builder.Surface = Surfaces.Rubber;
        // A radius of 0.52 on an axle at 0.42 puts 0.1 of the tyre under the ground, so the bus
        // looks sunk.
        builder.Both(_ => builder.Drum(Axis.Z, 2.1f, 0.42f, -0.08f, 0.52f, 0.3f, bevel: 0, sides: 10));
    }
}

/// <summary>A loaded coal wagon along x.</summary>
public sealed record CoalWagon(uint Colour) : Prop
{
    private const float Length = 5.6f, Width = 2.6f, Floor = 1.1f, Height = 2.7f;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Timber.Tint(Colour);
        builder.Variety = 0.16f;
        // Planks 0.37 high in steps of 0.4 leave gaps of 0.03. The last ends at 2.685, just under
        // Height.
        for (int plank = 0; plank < 4; plank++)
            builder.Box(0, Floor + 0.2f + plank * 0.4f, 0, Length - 0.3f, 0.37f, Width - 0.1f, bevel: 0);
        builder.Surface = Facades.Iron;
        builder.Variety = 0;
        builder.Box(0, Floor - 0.15f, 0, Length, 0.3f, Width - 0.2f, bevel: 0);
        for (int side = 0; side < 2; side++)
        {
            // The half turn, unlike a mirror, keeps the lettering readable on both flanks.
            using var turned = builder.At(0, 0, 0, yaw: side * 180);
            builder.Surface = Surfaces.Rust.Tint(0x5e3a2a);
            // The block form ends this placement before flank opens. Otherwise flank would be
            // placed from the wagon's end.
            using (builder.At(Length / 2 - 0.15f, 0, 0, yaw: 90))
                builder.Both(_ => builder.Ledge(0.55f, 1.8f, 0.2f, 1.8f, 0.12f));

            using var flank = builder.At(0, 0, Width / 2 - 0.05f);
            builder.Stencil("COAL", 0, 1.9f, 0.02f, 0.75f, Facades.Lettering);
            builder.Both(_ =>
            {
                builder.Surface = Surfaces.Rust.Tint(0x5e3a2a);
                builder.Panel(2.52f, 1.85f, 0.03f, 0.26f, 1.7f);
                builder.Panel(1.45f, 1.85f, 0.03f, 0.14f, 1.7f);
                builder.Drum(Axis.Z, 1.6f, 0.55f, -0.3f, 0.52f, 0.2f, bevel: 0, sides: 10);
            });
        }

        builder.Surface = new Surface(0x2c2c32, Gloss: 0.3f);
        // The heap starts at 2.65, just under the top of the planks, so no gap shows round its
        // edge.
        builder.Taper(0, Height + 0.1f, 0, Length - 0.6f, 0.3f, Width - 0.4f, Length - 2, 0.9f, bevel: 0);
        var random = new RandomSource(seed);
        // Lumps lie only on near wagons, and from afar the heap stands for them. Their angles come
        // from the counter, so only place and size are random.
        for (int lump = 0; lump < (IsNear(builder) ? 16 : 0); lump++)
        {
            var at = new Vector3(random.Range(-2.1f, 2.1f), Height + 0.15f, random.Range(-0.7f, 0.7f));
            using (builder.At(at, pitch: lump * 37, yaw: lump * 71, scale: random.Range(0.35f, 0.6f)))
                builder.Box(0, 0, 0, 1, 0.8f, 1.1f, bevel: 0);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length, Height, Width)];
}

/// <summary>A coal merchant's lorry along x with its nose at +x, still loaded with sacks.</summary>
public sealed record Lorry(uint Colour) : Prop
{
    private const float Length = 5.4f, Width = 2.3f, Height = 2.5f, Bonnet = 1.3f;

    public override Vector2 Footing => new(Length / 2, Width / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Enamel with { Colour = Colour, Gloss = 0.2f };
        // Along x the load bed takes -2.7 to 0, the cab 0 to 1.4 and the bonnet 1.3 to 2.7, which
        // together make up Length.
        builder.Box(0.7f, 1.55f, 0, 1.4f, 1.8f, Width - 0.3f, 0.18f);
        builder.Box(2, 1.15f, 0, Bonnet + 0.1f, 0.9f, 1.2f, 0.18f);
        builder.Surface = Surfaces.Timber.Tint(0x74644e);
        builder.Variety = 0.2f;
        for (int plank = 0; plank < 3; plank++)
            builder.Box(-1.35f, 1.1f + plank * 0.36f, 0, 2.7f, 0.31f, Width, bevel: 0);
        builder.Surface = Surfaces.Canvas.Tint(0x5c5444);
        for (int sack = 0; sack < 5; sack++)
        {
            // Sacks run from x = -2.3 to -0.3 in two staggered rows, even ones at z = -0.5 and odd
            // ones at 0.5. Their feet, at about 1.85, sink into the top plank.
            using (builder.At(sack * 0.5f - 2.3f, 2.15f, sack % 2 - 0.5f, yaw: seed + sack * 40, roll: sack * 7 - 14))
                builder.Lathe([new(0.4f, -0.3f), new(0.48f, 0.1f), new(0.26f, 0.4f), new(0, 0.45f)], 0, 6);
        }

        builder.Variety = 0;
        for (int side = -1; side <= 1; side += 2)
        {
            builder.Surface = Surfaces.Rubber;
            // The loop gives the left and right of the lorry, and Both gives the front and rear
            // axles.
            builder.Both(_ => builder.Drum(Axis.Z, 1.85f, 0.42f, side * 0.92f, 0.5f, 0.36f, bevel: 0, sides: 10));
            builder.Surface = Surfaces.Rust.Tint(0x5e3c2c);
            builder.Both(_ => builder.Drum(Axis.Z, 1.85f, 0.42f, side * 0.96f, 0.26f, 0.36f, bevel: 0, sides: 6));
            builder.Taper(1.95f, 0.95f, side * 0.88f, 1.45f, 0.35f, 0.55f, 0.8f, 0.5f, bevel: 0);
            builder.Surface = Facades.Hole;
            // The turn is about the cab's middle at x = 0.7, so the window stays centred on either
            // side. At 1.02 it lies just outside the cab's 1.0.
            using (builder.At(0.7f, 0, 0, yaw: side < 0 ? 180 : 0))
                builder.Panel(0, 1.95f, Width / 2 - 0.13f, 0.9f, 0.55f);
        }
        // After the quarter turn z runs forwards, so 1.42 and 2.72 lie 0.02 in front of cab and
        // bonnet. These panels keep the dark surface last set in the loop.
        using var front = builder.At(0, 0, 0, yaw: 90);
        builder.Both(_ => builder.Panel(0.42f, 1.97f, 1.42f, 0.72f, 0.52f));
        builder.Panel(0, 1.12f, 2.72f, 0.7f, 0.55f);
    }

    /// <summary>
    /// The low block covers the full length. The tall one is shorter by Bonnet and moved back by
    /// half of that, so it runs from -2.7 to 1.4 and ends at the cab's front.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Length, Solid.MinHeight + 0.2f, Width), Solid.Block(Length - Bonnet, Height, Width, x: -Bonnet / 2)];
}

/// <summary>A scrapped boiler along x, on a brick bed.</summary>
public sealed record Boiler : Prop
{
    private const float Length = 6, Radius = 1.3f, Middle = 1.7f;

    public override Vector2 Footing => new(Length / 2, Radius);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Masonry.Brick;
        builder.Box(0, 0.5f, 0, Length - 0.4f, 1, Radius * 2, bevel: 0);
        builder.Surface = Surfaces.Rust.Tint(0x6c4632);
        // The underside is at 0.4 and the bed's top at 1, so the boiler lies 0.6 deep in the
        // brick.
        builder.Drum(Axis.X, 0, Middle, 0, Radius, Length, bevel: 0.15f, sides: 14);
        // The dome spans 2.75 to 3.65 and so starts inside the boiler, whose top is at 3.
        builder.Drum(Axis.Y, 1, Middle + Radius + 0.2f, 0, 0.5f, 0.9f, bevel: 0.15f, sides: 8);
        builder.Surface = Facades.Iron;
        for (int band = -1; band <= 1; band++)
            builder.Drum(Axis.X, band * 2, Middle, 0, Radius + 0.04f, 0.16f, bevel: 0, sides: 14);
        // One thin drum, 0.1 longer than the boiler, runs right through it, so that 0.05 shows at
        // each end.
        builder.Drum(Axis.X, 0, Middle - 0.2f, 0, 0.55f, Length + 0.1f, bevel: 0, sides: 8);
    }

    /// <summary>
    /// The block stops at the boiler's top, and the dome rises out of it.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length, Middle + Radius, Radius * 2)];
}
