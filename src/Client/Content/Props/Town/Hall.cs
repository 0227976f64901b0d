/*
 * Gives public buildings their shared shape: a gabled nave with a tower that overlaps its +z end.
 * Solids and Body work from the same constants, so a change of size reaches both what is hit and
 * what is seen. A derived kind calls Body for the bulk and adds its own details through the
 * callbacks, which run with the builder already moved to the wall in question.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A public building along z with a tower at +z. All kinds have the same solids, which keeps the map fair.</summary>
public abstract record Hall : Prop
{
    protected const float Width = 12, Length = 18, Eaves = 7.2f, Ridge = 11.8f, Tower = 4.8f, TowerHeight = 13.5f;
    protected const float NaveAt = -1.5f, TowerAt = 10.5f - Tower / 2;

    public override Vector2 Footing => new(Width / 2, 10.5f);

    public override IEnumerable<SceneObject> Solids()
    {
        const float side = Width / 2 + 0.2f;
        // Five corners at either end of the nave, z = -10.5 and 7.5, make a hull with a pitched
        // top. It starts 1 below the ground and is 0.2 wider on each side than the walls.
        var nave = Solid.Hull(
            from z in (float[])[NaveAt - Length / 2, NaveAt + Length / 2]
            from corner in (Vector2[])[new(-side, -1), new(side, -1), new(side, Eaves), new(0, Ridge), new(-side, Eaves)]
            select new Vector3(corner, z));
        return [nave, Solid.Block(Tower + 0.3f, TowerHeight, Tower + 0.3f, z: TowerAt)];
    }

    /// <summary>The walls, the roof, the buttresses and the tower's shaft.</summary>
    /// <param name="bay">Builds on the wall of each bay, at the given x.</param>
    protected static void Body(MeshBuilder builder, Surface wall, uint slate, int seed, Action<float> bay)
    {
        using (builder.At(0, 0, NaveAt, yaw: 90))
        {
            builder.Surface = wall;
            builder.GabledWalls(Length, Width, Eaves, Ridge);
            builder.SlateRoof(Length + 0.3f, Width, Eaves, Ridge, slate, seed);
        }
        foreach (int side in (int[])[-1, 1])
        {
            using var _ = builder.At(side * Width / 2, 0, NaveAt, yaw: side * 90);
            for (int i = 0; i <= 4; i++)
            {
                // Set on each pass, since bay may leave another surface behind. Five buttresses
                // stand at -8.6 to 8.6, and the four bays lie midway between them, at -6.45,
                // -2.15, 2.15 and 6.45.
                builder.Surface = wall.Tint(Rgb.Scale(wall.Colour, 1.12f));
                builder.Taper((i - 2) * 4.3f, 3.2f, 0, 0.8f, 6.4f, 0.9f, 0.8f, 0.3f, bevel: 0);
                if (i < 4)
                    bay((i - 1.5f) * 4.3f);
            }
        }

        builder.Surface = Facades.Dressing;
        foreach (float z in (float[])[NaveAt - Length / 2, NaveAt + Length / 2])
            builder.Bar(0.28f, 4, [new(-Width / 2 - 0.3f, Eaves, z), new(0, Ridge + 0.3f, z), new(Width / 2 + 0.3f, Eaves, z)]);
        foreach (float y in (float[])[5, 9.3f, TowerHeight])
            builder.Box(0, y, TowerAt, Tower + 0.5f, 0.35f, Tower + 0.5f, bevel: 0);
        builder.Surface = wall;
        builder.Box(0, TowerHeight / 2, TowerAt, Tower, TowerHeight, Tower, bevel: 0);
    }

    protected static void OnTowerSides(MeshBuilder builder, Action side)
    {
        for (int i = 0; i < 4; i++)
        {
            // Turns about the tower's middle first and then moves out by half its width, so side
            // finds its wall at z = 0, facing +z.
            using (builder.At(0, 0, TowerAt, yaw: i * 90))
            using (builder.At(0, 0, Tower / 2))
                side();
        }
    }

    protected static void Portal(MeshBuilder builder, float rise, uint paint)
    {
        builder.Surface = Facades.Dressing;
        builder.ArchedPanel(0, 0, 0.04f, 3.2f, 4.6f, rise);
        builder.Surface = Facades.LitRoom;
        builder.ArchedPanel(0, 0, 0.07f, 2.3f, 4, rise);
        builder.Surface = Surfaces.Timber.Tint(paint);
        // Both mirrors x, so one leaf fills its half from 0.01 to 1.15, while the other starts at
        // 0.45 and lets the lit panel behind show through the gap.
        builder.Both(side => builder.Panel(side > 0 ? 0.58f : 0.8f, 1.4f, 0.1f, side > 0 ? 1.14f : 0.7f, 2.8f));
        builder.Panel(0, 2.85f, 0.12f, 2.3f, 0.16f);
        builder.Both(_ => builder.WallLamp(2, 3.9f));
    }
}
