using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The output of one recipe: meshes and textures in named groups.</summary>
public sealed class Baked
{
    private readonly List<(string Name, Mesh Mesh)> _meshes = [];
    private readonly List<(string Name, Texture Texture)> _textures = [];

    public Baked Add(string name, params IEnumerable<Mesh> meshes)
    {
        _meshes.AddRange(meshes.Select(mesh => (name, mesh)));
        return this;
    }

    public Baked Add(string name, Texture texture)
    {
        _textures.Add((name, texture));
        return this;
    }

    /// <summary>Returns all meshes of that name, in the order in which they were added.</summary>
    public IReadOnlyList<Mesh> Meshes(string name) => [.. _meshes.Where(entry => entry.Name == name).Select(entry => entry.Mesh)];

    public Mesh Mesh(string name) => _meshes.Find(entry => entry.Name == name).Mesh ?? throw NotBaked(name);

    public Texture Texture(string name) => _textures.Find(entry => entry.Name == name).Texture ?? throw NotBaked(name);

    internal void Write(BinaryWriter writer)
    {
        WriteAll(writer, _meshes, entry =>
        {
            writer.Write(entry.Name);
            WriteAll(writer, entry.Mesh.Levels, level => WriteAll(writer, level, piece =>
            {
                WriteBlock<PackedVertex>(writer, piece.Vertices);
                WriteBlock<ushort>(writer, piece.Indices);
            }));
        });
        WriteAll(writer, _textures, entry =>
        {
            var texture = entry.Texture;
            writer.Write(entry.Name);
            writer.Write(texture.Width);
            writer.Write(texture.Height);
            WriteBlock<byte>(writer, texture.Pixels);
            writer.Write(texture.Repeats);
            writer.Write(texture.HasMipmaps);
            writer.Write(texture.StartsAtBottom);
        });
    }

    internal static Baked Read(BinaryReader reader)
    {
        var baked = new Baked();
        baked._meshes.AddRange(ReadAll(reader, () => (reader.ReadString(), new Mesh(ReadAll(reader, () => ReadAll(reader, ReadPiece))))));
        baked._textures.AddRange(ReadAll(reader, () => (reader.ReadString(), ReadTexture())));
        return baked;

        MeshPiece ReadPiece() => new(ReadBlock<PackedVertex>(reader), ReadBlock<ushort>(reader));

        Texture ReadTexture() => new(reader.ReadInt32(), reader.ReadInt32(), ReadBlock<byte>(reader))
        {
            Repeats = reader.ReadBoolean(),
            HasMipmaps = reader.ReadBoolean(),
            StartsAtBottom = reader.ReadBoolean(),
        };
    }

    private static KeyNotFoundException NotBaked(string name) => new($"Nothing was baked as \"{name}\".");

    private static void WriteAll<T>(BinaryWriter writer, IReadOnlyCollection<T> items, Action<T> write)
    {
        writer.Write(items.Count);
        foreach (var item in items)
            write(item);
    }

    private static T[] ReadAll<T>(BinaryReader reader, Func<T> read) => [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ => read())];

    private static void WriteBlock<T>(BinaryWriter writer, ReadOnlySpan<T> block) where T : unmanaged
    {
        writer.Write(block.Length);
        writer.Write(MemoryMarshal.AsBytes(block));
    }

    private static T[] ReadBlock<T>(BinaryReader reader) where T : unmanaged
    {
        var block = GC.AllocateUninitializedArray<T>(reader.ReadInt32());
        reader.ReadExactly(MemoryMarshal.AsBytes(block.AsSpan()));
        return block;
    }
}
