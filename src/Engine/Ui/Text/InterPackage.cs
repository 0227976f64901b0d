using System.Reflection;
using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>Takes the files of the font Inter out of the assembly in which they are published.</summary>
internal static class InterPackage
{
    private static readonly string File = Path.Combine(AppContext.BaseDirectory, "fonts", "inter.bin");

    /// <summary>None, and a line in the log, if the package is missing or damaged.</summary>
    public static SKTypeface? Load(Weight weight)
    {
        try
        {
            return SKTypeface.FromData(SKData.CreateCopy(Read($"/Assets/Inter-{weight}.ttf")));
        }
        catch (Exception exception) when (exception is IOException or BadImageFormatException)
        {
            EngineLog.Error($"The font Inter {weight} cannot be loaded; the system's font stands in. {exception.Message}");
            return null;
        }
    }

    // One resource holds all: an index (length, version, count; for each file its path, offset and size), then the files.
    private static byte[] Read(string wanted)
    {
        using var stream = Assembly.LoadFile(File).GetManifestResourceStream("!AvaloniaResources") ?? Stream.Null;
        using var reader = new BinaryReader(stream);
        int start = reader.ReadInt32() + sizeof(int);
        reader.ReadInt32();
        for (int count = reader.ReadInt32(); count > 0; count--)
        {
            var (path, offset, size) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
            if (path != wanted)
                continue;

            stream.Position = start + offset;
            return reader.ReadBytes(size);
        }
        throw new FileNotFoundException($"{wanted} is not in the package.");
    }
}
