using System.Buffers.Binary;

namespace Brakmoor.Client.Match;

/// <summary>
/// The typed values of one update of a network view, read in the order in which they were written.
/// Each is encoded as its <see cref="TypeCode"/>, followed by its little-endian bytes.
/// </summary>
public sealed class StateStream
{
    private readonly byte[] _bytes = new byte[byte.MaxValue];
    private int _length, _position;

    public ReadOnlySpan<byte> Bytes => _bytes.AsSpan(0, _length);

    public void Write(short value) => BinaryPrimitives.WriteInt16LittleEndian(Append(TypeCode.Int16, sizeof(short)), value);

    public void Write(byte value) => Append(TypeCode.Byte, 1)[0] = value;

    public void Write(bool value) => Append(TypeCode.Boolean, 1)[0] = value ? (byte)1 : (byte)0;

    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(Take(TypeCode.Int16, sizeof(short)));

    public byte ReadByte() => Take(TypeCode.Byte, 1)[0];

    public bool ReadBoolean() => Take(TypeCode.Boolean, 1)[0] != 0;

    public void Clear() => Load([]);

    /// <summary>Replaces the content with received bytes.</summary>
    public void Load(ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(_bytes);
        _length = bytes.Length;
        _position = 0;
    }

    private Span<byte> Append(TypeCode type, int size)
    {
        _bytes[_length] = (byte)type;
        _length += 1 + size;
        return _bytes.AsSpan(_length - size, size);
    }

    private ReadOnlySpan<byte> Take(TypeCode type, int size)
    {
        if (_position + 1 + size > _length || _bytes[_position] != (byte)type)
            throw new InvalidDataException($"The state has no {type} at byte {_position}.");

        _position += 1 + size;
        return _bytes.AsSpan(_position - size, size);
    }
}
