namespace Brakmoor.Engine.Navigation;

/// <summary>Samples the ground heights of a sheet at the corners of its blocks.</summary>
internal static class Heights
{
    private const short None = short.MinValue;

    public static HeightField Of(Floors floors, Sheets sheets, int sheet)
    {
        const int block = Sheets.Block;
        var field = new HeightField(floors.Place(0, 0), block * floors.Settings.Cell, floors.Width / block + 2);
        Array.Fill(field.Heights, None);
        for (int cell = 0; cell < floors.Count; cell++)
        {
            if (sheets.Of[cell] != sheet)
                continue;

            int x = floors.X(cell), z = floors.Z(cell);   // outlines may run one cell outside
            for (int row = (z - 1) / block; row <= (z + 1) / block + 1; row++)
            {
                for (int column = (x - 1) / block; column <= (x + 1) / block + 1; column++)
                {
                    ref short height = ref field.Heights[row * field.Width + column];
                    if (height == None)
                        height = (short)MathF.Round(100 * Corner(floors, column * block, row * block, floors.Height[cell]));
                }
            }
        }
        return field;
    }

    /// <summary>The height where four cells meet. Near walls, where there may be no cell, that of a cell nearby.</summary>
    private static float Corner(Floors floors, int x, int z, float near)
    {
        float sum = 0;
        int count = 0;
        for (int i = 0; i < 4; i++)
        {
            int cell = floors.Find((z - i / 2) * floors.Width + x - i % 2, near, floors.Settings.Clearance / 2);
            if (cell < 0)
                continue;

            sum += floors.Height[cell];
            count++;
        }
        return count == 0 ? near : sum / count;
    }
}
