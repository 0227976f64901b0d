using System.IO.Compression;

namespace Brakmoor.Engine.Navigation;

/// <summary>Reads and writes a baked mesh: polygons and heights in centimetres, compressed.</summary>
public static class NavMeshFile
{
    private const int Version = 1;

    public static void Save(NavMesh mesh, Stream stream)
    {
        using var packed = new BrotliStream(stream, CompressionLevel.SmallestSize, leaveOpen: true);
        using var writer = new BinaryWriter(packed);
        writer.Write(Version);
        writer.Write(mesh.Points.Length);
        foreach (var point in mesh.Points)
            Write(writer, point);
        writer.Write(mesh.PolygonCount);
        for (int polygon = 0; polygon < mesh.PolygonCount; polygon++)
        {
            writer.Write(mesh.Sheet[polygon]);
            writer.Write7BitEncodedInt(mesh.First[polygon + 1] - mesh.First[polygon]);
        }
        foreach (int point in mesh.Corner)
            writer.Write7BitEncodedInt(point);
        writer.Write(mesh.Heights.Length);
        foreach (var field in mesh.Heights)
        {
            Write(writer, field.Corner);
            writer.Write(field.Spacing);
            writer.Write(field.Width);
            short last = 0;   // differences compress better than heights
            foreach (short height in field.Heights)
            {
                writer.Write((short)(height - last));
                last = height;
            }
        }
    }

    public static NavMesh Load(Stream stream)
    {
        using var packed = new BrotliStream(stream, CompressionMode.Decompress, leaveOpen: true);
        using var reader = new BinaryReader(new BufferedStream(packed));
        if (reader.ReadInt32() != Version)
            throw new InvalidDataException("The navigation mesh is of another version: bake it anew.");
        var points = new Vector2[reader.ReadInt32()];
        for (int i = 0; i < points.Length; i++)
            points[i] = ReadPlace(reader);
        byte[] sheet = new byte[reader.ReadInt32()];
        int[] first = new int[sheet.Length + 1];
        for (int i = 0; i < sheet.Length; i++)
        {
            sheet[i] = reader.ReadByte();
            first[i + 1] = first[i] + reader.Read7BitEncodedInt();
        }
        int[] corner = new int[first[^1]];
        for (int i = 0; i < corner.Length; i++)
            corner[i] = reader.Read7BitEncodedInt();
        var fields = new HeightField[reader.ReadInt32()];
        for (int i = 0; i < fields.Length; i++)
        {
            var field = new HeightField(ReadPlace(reader), reader.ReadSingle(), reader.ReadInt32());
            short last = 0;
            for (int k = 0; k < field.Heights.Length; k++)
                field.Heights[k] = last += reader.ReadInt16();
            fields[i] = field;
        }
        return new(points, first, corner, sheet, fields);
    }

    private static void Write(BinaryWriter writer, Vector2 place)
    {
        writer.Write((short)MathF.Round(place.X * 100));
        writer.Write((short)MathF.Round(place.Y * 100));
    }

    private static Vector2 ReadPlace(BinaryReader reader) => new(reader.ReadInt16() / 100f, reader.ReadInt16() / 100f);
}
