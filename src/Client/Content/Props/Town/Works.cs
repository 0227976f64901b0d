/*
 * Assembles a gabled building from the walls and slates in Roofs, then dresses its four sides
 * through Side. A side is drawn as if it faced +z: the builder is first turned, then moved out by
 * half the other dimension, and that order matters. Side 0 holds the gate. Eaves over 4.5 change
 * the whole style, from plain windows and a door to hall windows and an arched gate with the Name
 * above it.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A working building along x with its gate towards +z: an engine house, a goods shed, a wash house.</summary>
public sealed record Works(float Length, float Depth, float Eaves) : Prop
{
    public Surface Wall { get; init; } = Masonry.Brick;

    /// <summary>Painted over the gate.</summary>
    public string Name { get; init; } = "";

    /// <summary>The height of the chimney that rises from its roof; 0 for none.</summary>
    public float Stack { get; init; }

    public override Vector2 Footing => new(Length / 2, Depth / 2);

    private float Ridge => Eaves + Depth * 0.3f;
    private bool IsTall => Eaves > 4.5f;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Wall;
        builder.GabledWalls(Length, Depth, Eaves, Ridge);
        builder.SlateRoof(Length + 0.4f, Depth, Eaves, Ridge, 0x5c5660, seed);
        for (int side = 0; side < 4; side++)
        {
            using (builder.At(0, 0, 0, yaw: side * 90))
            using (builder.At(0, 0, (side % 2 == 0 ? Depth : Length) / 2))
                Side(builder, side % 2 == 0 ? Length : Depth, hasGate: side == 0, seed + side);
        }

        // Stack counts from the ground and not from the roof, so it has to exceed Ridge. Without
        // it, a small chimney sits on the ridge instead.
        if (Stack > 0)
            Chimney(builder);
        else
            builder.Chimney(Length / 2 - 0.6f, Ridge, Wall, pots: 1);
    }

    /// <summary>
    /// The solid ends at the ridge and leaves out the chimney.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Roofs.GabledSolid(Length + 0.2f, Depth + 0.2f, Eaves, Ridge)];

    private void Side(MeshBuilder builder, float width, bool hasGate, int seed)
    {
        // Setting the lowest bit makes the count odd, so that there is a middle bay for the gate:
        // width 17 gives 4, then 5. Other sides get at least one bay.
        int bays = hasGate ? (int)(width / 4.2f) | 1 : Math.Max(1, (int)(width / 3.8f));
        // There is one pilaster more than there are bays, so the last pass draws it and leaves.
        for (int i = 0; i <= bays; i++)
        {
            float x = ((i + 0.5f) / bays - 0.5f) * width;
            builder.Surface = Wall.Tint(Rgb.Scale(Wall.Colour, 1.15f));
            builder.Ledge((i / (float)bays - 0.5f) * (width - 0.6f), Eaves / 2, 0.6f, Eaves, 0.18f);
            if (i == bays)
                break;

            if (hasGate && i == bays / 2)
                Gate(builder);
            else if (IsTall)
                builder.HallWindow(x, 1.8f, 1.7f, Eaves - 3, rise: 1, Noise.Hash(seed, i) < 0.4f ? Facades.Hole : null);
            else
                builder.Window(x, 1.9f, 0x4e5e46, Noise.Hash(seed, i));
        }
        builder.Surface = Facades.Dressing;
        builder.Ledge(0, Eaves - 0.3f, width, 0.24f, 0.22f);
        // Front and back have a width equal to Length, and the gate rules out the front. In a
        // square building the ends pass the test too.
        if (IsTall && !hasGate && width == Length)
            builder.WallLamp(width / 2 - 0.3f, 3.9f);
    }

    private void Gate(MeshBuilder builder)
    {
        if (!IsTall)
        {
            builder.Door(0, 0x3f625e, fate: 1);
            builder.WallLamp(1.6f, Eaves - 0.9f);
            return;
        }

        builder.Surface = Facades.Dressing;
        builder.ArchedPanel(0, 0, 0.03f, 3.6f, 4, rise: 0.6f);
        builder.Surface = Surfaces.Timber.Tint(0x35594e);
        builder.ArchedPanel(0, 0, 0.06f, 3.1f, 3.7f, rise: 0.6f);
        builder.Surface = Facades.Hole;
        builder.Panel(0.1f, 1.75f, 0.08f, 0.35f, 3.5f);
        builder.Surface = Facades.Iron;
        // The board allows 0.64 a letter and 0.25 at either end: five letters need 3.7.
        builder.Panel(0, Eaves - 1.15f, 0.2f, Name.Length * 0.64f + 0.5f, 1.15f);
        builder.Stencil(Name, 0, Eaves - 1.15f, 0.23f, 0.8f, Facades.Lettering);
        builder.WallLamp(2.3f, 3.9f);
    }

    private void Chimney(MeshBuilder builder)
    {
        using var _ = builder.At(Length / 2 - 2.2f, 0, 2.2f - Depth / 2);
        builder.Surface = Masonry.Brick;
        builder.Box(0, Ridge - 1.5f, 0, 3.6f, 5, 3.6f, bevel: 0);
        // The shaft fills the space from Ridge to Stack: 9 and 21 give a centre at 15 and a height
        // of 12. The base hides its first unit.
        builder.Taper(0, (Ridge + Stack) / 2, 0, 2.9f, Stack - Ridge, 2.9f, 1.7f, 1.7f, bevel: 0);
        builder.Surface = Facades.Dressing;
        builder.Box(0, Ridge + 1, 0, 3.9f, 0.4f, 3.9f, bevel: 0);
        builder.Surface = Masonry.Brick.Tint(0x4c3630);
        builder.Taper(0, Stack - 0.6f, 0, 1.8f, 1.4f, 1.8f, 2.5f, 2.5f, bevel: 0);
    }
}
