using System.Reflection;
using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>Takes the files of the font Inter out of the assembly in which they are published.</summary>
internal sealed class InterPackage(string file)
{
    private bool _hasFailed;

    // Loaded from memory, or the start-up JIT profile would list it, and its playback would end where it cannot find it by name.
    private Assembly Package => field ??= Assembly.Load(File.ReadAllBytes(file));

    /// <summary>Returns null if the package is missing or damaged; the error is logged once.</summary>
    public SKTypeface? Load(Weight weight)
    {
        try
        {
            using var data = SKData.CreateCopy(Read($"/Assets/Inter-{weight}.ttf"));
            return SKTypeface.FromData(data) ?? throw new IOException("It is damaged.");
        }
        catch (Exception exception) when (exception is BadImageFormatException || WholeFile.IsIoError(exception))
        {
            if (!_hasFailed)
                EngineLog.Error($"The font Inter cannot be loaded; the system's font stands in. {exception.Message.Trim()}");
            _hasFailed = true;
            return null;
        }
    }

    // One resource holds all: an index (length, version, count; for each file its path, offset and size), then the files.
    private byte[] Read(string wanted)
    {
        using var stream = Package.GetManifestResourceStream("!AvaloniaResources") ?? Stream.Null;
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
