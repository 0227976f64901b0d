/*
 * Builds the flight deck, its ramps and the hangar floor as meshes of flat faces. Each public
 * builder fills a MeshBuilder in the ship's coordinates, and Tiles cuts a level or sloping area
 * into a grid for it. Mapped comes last, because it works out texture coordinates and light from
 * the positions of vertices that are already in the mesh.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The meshes of the decks and ramps. The ramps take their paint from the flight deck's texture.</summary>
internal static class ShipFloors
{
    private static readonly Surface Painted = new(0xffffff, Wear: 1);

    public static MeshData FlightDeck()
    {
        var builder = new MeshBuilder { Surface = Painted };
        foreach (var plate in Ship.Plates(Ship.Openings))
            builder.Face(Vector3.Cross(plate[1] - plate[0], Vector3.UnitX).Normalized(), plate);
        foreach (var ramp in Ship.Ramps)
        {
            // Tiles cover RampLength metres, measured from the aft end where Z is negative and
            // back from the fore end otherwise.
            float aft = ramp.Z < 0 ? ramp.Aft : ramp.Fore - Ship.RampLength;
            Tiles(builder, ramp with { Aft = aft, Fore = aft + Ship.RampLength }, size: 3.8f, z => Ship.RampHeight(ramp, z));
        }
        return Mapped(builder.Mesh, DeckPaint.FlightDeck);
    }

    /// <summary>In small tiles, whose vertices carry the lamps' light.</summary>
    public static MeshData Hangar()
    {
        var builder = new MeshBuilder { Surface = Painted };
        Tiles(builder, Ship.Hangar, size: 2.8f, _ => Ship.HangarFloor);
        return Mapped(builder.Mesh, Ship.Hangar);
    }

    /// <summary>Maps a texture that covers an area onto a mesh, and dims the daylight below deck.</summary>
    public static MeshData Mapped(MeshData mesh, Area texture)
    {
        // Height plays no part in the coordinates, so a slope takes its paint as if projected from
        // above.
        mesh.Change(vertex => HangarDaylight.Dim(vertex) with
        {
            Uv = new((vertex.Position.X - texture.Port) / texture.Width, (vertex.Position.Z - texture.Aft) / texture.Length),
        });
        return mesh;
    }

    private static void Tiles(MeshBuilder builder, Area area, float size, Func<float, float> height)
    {
        // Tiles stretch to fill the area: a width of 10 at size 3.8 gives round(2.63) = 3 columns
        // of 3.33.
        int columns = (int)MathF.Round(area.Width / size), rows = (int)MathF.Round(area.Length / size);
        // One normal serves the whole area, so it fits only a height that changes evenly from aft
        // to fore.
        var normal = new Vector3(0, area.Length, height(area.Aft) - height(area.Fore)).Normalized();
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
                builder.Face(normal, At(column, row), At(column, row + 1), At(column + 1, row + 1), At(column + 1, row));
        }

        Vector3 At(int column, int row)
        {
            float z = area.Aft + area.Length * row / rows;
            return new(area.Port + area.Width * column / columns, height(z), z);
        }
    }
}
