/*
 * Builds a large red barrel on a pallet, with lettering around it and a keg and a crate at either
 * end. Its layers stand slightly outside each other, with the shell at Radius, the pale band 0.02
 * further out and the letters 0.04, so that none is hidden. The collider wraps the barrel alone.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The barrel that the player shoots, with kegs around it. No other prop is bright red.</summary>
public sealed record PowderBarrel : Prop
{
    public const float Radius = 1.25f, Height = 3.3f;
    private const uint Red = 0xe02814;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Timber;
        builder.Box(0, 0.1f, 0, 5.2f, 0.3f, 3.2f);
        builder.Surface = Surfaces.Enamel with { Colour = Red, Glow = 0.03f };
        builder.Lathe([new(Radius, 0.2f), new(Radius, Height), new(0, Height - 0.1f)], 0.04f, 18);
        builder.Surface = Surfaces.Enamel with { Colour = 0xf2ead2, Glow = 0.02f };
        builder.Lathe([new(Radius + 0.02f, 1.25f), new(Radius + 0.02f, 2.35f)], 0, 18);
        builder.Surface = Surfaces.Dark;
        foreach (float y in (float[])[0.35f, 1.2f, 2.4f, Height])
            builder.Hoop(0, y, 0, Radius, 0.06f, 18);
        for (int letter = 0; letter < 9; letter++)
        {
            // Whole division gives three words 120 degrees apart, and the remainder puts T, N, T
            // at +29, 0 and -29 degrees. Letter 3, for example, stands at 149.
            using (builder.At(0, 0, 0, yaw: letter / 3 * 120 + (1 - letter % 3) * 29))
                builder.Stencil(letter % 3 == 1 ? "N" : "T", 0, 1.8f, Radius + 0.04f, 0.8f, Surfaces.Dark);
        }
        builder.Both(side =>
        {
            using (builder.At(1.95f, 0.25f, side * 0.7f, scale: 1.5f))
                builder.Barrel(Red);
            using (builder.At(1.95f, 0.25f, side * -0.6f, yaw: 12))
                builder.Crate(1);
        });
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Hull([.. Solid.Ring(Radius, -1), .. Solid.Ring(Radius, Height)])];
}
