using System.Text;
using static MessagePack.MessagePackCode;
using static MessagePack.MessagePackPrimitives;
using Code = MessagePack.MessagePackCode;

namespace Brakmoor.Shared.Serialization;

/// <summary>Reads MessagePack values in one forward pass, and rejects any count or length that exceeds the data.</summary>
/// <param name="maxElements">The elements that all arrays and maps together may have. An element of one byte can become a large object.</param>
public ref struct RecordReader(ReadOnlySpan<byte> data, RecordPool? spares = null, int maxElements = int.MaxValue)
{
    public const int MaxDepth = 128;

    private ReadOnlySpan<byte> _rest = data;
    private int _depth;

    // Every element takes a byte of its own, so all headers together, however nested, cannot announce more than there are bytes.
    private long _elementsLeft = Math.Min(data.Length, maxElements);

    public readonly ReadOnlySpan<byte> Rest => _rest;

    public readonly byte NextCode => _rest.IsEmpty ? throw EndOfData() : _rest[0];

    /// <summary>Returns a pooled object to read into, or null if the type is not pooled.</summary>
    public readonly T? TakeSpare<T>() where T : class => spares?.Take<T>();

    /// <summary>Returns the cache of the last value read, or null if the type is not shared.</summary>
    internal readonly LastRead? LastRead<T>() => spares?.LastRead<T>();

    public bool TryReadNil()
    {
        if (NextCode != Nil)
            return false;

        _rest = _rest[1..];
        return true;
    }

    public int ReadArrayHeader()
    {
        Advance(TryReadArrayHeader(_rest, out uint count, out int size), size);
        Announce(count);
        return (int)count;
    }

    public int ReadMapHeader()
    {
        Advance(TryReadMapHeader(_rest, out uint count, out int size), size);
        Announce(2L * count);
        return (int)count;
    }

    /// <summary>Call before reading the members of a type that may be recursive, and <see cref="Leave"/> afterwards.</summary>
    public void Enter()
    {
        if (++_depth > MaxDepth)
            throw new RecordFormatException($"The data is nested more than {MaxDepth} deep.");
    }

    public void Leave() => _depth--;

    public bool ReadBoolean()
    {
        Advance(TryReadBool(_rest, out bool value, out int size), size);
        return value;
    }

    public byte ReadByte()
    {
        RefuseIf(NextCode is > MaxFixInt and not UInt8);
        Advance(TryReadByte(_rest, out byte value, out int size), size);
        return value;
    }

    public int ReadInt32()
    {
        RefuseIf(NextCode is Code.UInt64 or Code.Int64);
        Advance(TryReadInt32(_rest, out int value, out int size), size);
        return value;
    }

    public uint ReadUInt32()
    {
        RefuseIf(NextCode is > MaxFixInt and not (UInt8 or Code.UInt16 or Code.UInt32));
        Advance(TryReadUInt32(_rest, out uint value, out int size), size);
        return value;
    }

    public long ReadInt64()
    {
        Advance(TryReadInt64(_rest, out long value, out int size), size);
        return value;
    }

    public float ReadSingle()
    {
        RefuseIf(NextCode == Float64);
        Advance(TryReadSingle(_rest, out float value, out int size), size);
        return value;
    }

    public double ReadDouble()
    {
        Advance(TryReadDouble(_rest, out double value, out int size), size);
        return value;
    }

    public DateTime ReadDateTime()
    {
        Advance(TryReadDateTime(_rest, out var value, out int size), size);
        return value;
    }

    public string? ReadString()
    {
        if (TryReadNil())
            return null;

        Advance(TryReadStringHeader(_rest, out uint length, out int size), size);
        return Encoding.UTF8.GetString(Take(length));
    }

    public byte[]? ReadBytes()
    {
        if (TryReadNil())
            return null;

        Advance(TryReadBinHeader(_rest, out uint length, out int size), size);
        return Take(length).ToArray();
    }

    /// <summary>Reads an extension of the given type, if that is what comes next.</summary>
    public bool TryReadExtension(sbyte typeCode, out ReadOnlySpan<byte> content)
    {
        content = default;
        if (TryReadExtensionHeader(_rest, out var header, out int size) != DecodeResult.Success || header.TypeCode != typeCode)
            return false;

        _rest = _rest[size..];
        content = Take(header.Length);
        return true;
    }

    /// <summary>The bytes of the next value, undecoded.</summary>
    public ReadOnlySpan<byte> ReadRaw()
    {
        var start = _rest;
        Skip(1);
        return start[..^_rest.Length];
    }

    /// <summary>Skips whole values. Iterative, so deep nesting cannot overflow the stack.</summary>
    public void Skip(int count)
    {
        for (int pending = count; pending > 0; pending--)
            pending += SkipToken();
    }

    /// <summary>The error for a next value of the wrong kind.</summary>
    public readonly RecordFormatException InvalidCode() => new($"code is invalid. code:{NextCode} format:{ToFormatName(NextCode)}");

    private static RecordFormatException EndOfData() => new("The data ends inside a value.");

    /// <summary>Skips one header or scalar, and returns the number of values that it contains.</summary>
    private int SkipToken()
    {
        switch (NextCode)
        {
            case (>= MinFixArray and <= MaxFixArray) or Array16 or Array32:
                return ReadArrayHeader();
            case (>= MinFixMap and <= MaxFixMap) or Map16 or Map32:
                return 2 * ReadMapHeader();
            default:
                Take(SkipToPayload());
                return 0;
        }
    }

    private uint SkipToPayload()
    {
        uint length;
        int size;
        switch (NextCode)
        {
            case (>= MinFixStr and <= MaxFixStr) or Str8 or Str16 or Str32:
                Advance(TryReadStringHeader(_rest, out length, out size), size);
                return length;
            case Bin8 or Bin16 or Bin32:
                Advance(TryReadBinHeader(_rest, out length, out size), size);
                return length;
            case (>= FixExt1 and <= FixExt16) or Ext8 or Ext16 or Ext32:
                Advance(TryReadExtensionHeader(_rest, out var header, out size), size);
                return header.Length;
            default:
                RefuseIf(NextCode == NeverUsed);
                return PayloadOfNumber(Take(1)[0]);
        }
    }

    private static uint PayloadOfNumber(byte code) => code switch
    {
        UInt8 or Int8 => 1,
        Code.UInt16 or Code.Int16 => 2,
        Code.UInt32 or Code.Int32 or Float32 => 4,
        Code.UInt64 or Code.Int64 or Float64 => 8,
        _ => 0,
    };

    private void Announce(long elements)
    {
        if (elements > maxElements && elements <= _rest.Length)
            throw new RecordFormatException("The record has too many elements.");

        _elementsLeft -= elements;
        if (elements > _rest.Length || _elementsLeft < 0)
            throw EndOfData();
    }

    private ReadOnlySpan<byte> Take(uint length)
    {
        if (length > (uint)_rest.Length)
            throw EndOfData();

        var taken = _rest[..(int)length];
        _rest = _rest[(int)length..];
        return taken;
    }

    private void Advance(DecodeResult result, int size)
    {
        if (result != DecodeResult.Success)
            throw result == DecodeResult.TokenMismatch ? InvalidCode() : EndOfData();

        _rest = _rest[size..];
    }

    private readonly void RefuseIf(bool wrongCode)
    {
        if (wrongCode)
            throw InvalidCode();
    }
}
