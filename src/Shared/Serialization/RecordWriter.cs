/*
 * Each write reserves free space behind the bytes already written, lets the MessagePack library
 * encode one token there, and then moves _length past it. Strings and byte arrays do this twice,
 * for a header and for the payload. Output starts in the caller's buffer and moves to rented
 * arrays when that runs short. The writer is a mutable struct, so it has to be passed by
 * reference, and Written has to be used or copied before Dispose gives the rented array back.
 */
using System.Buffers;
using System.Text;
using static MessagePack.MessagePackPrimitives;

namespace Brakmoor.Shared.Serialization;

/// <summary>Appends MessagePack values to a buffer that grows from the shared pool. Integers take their shortest form.</summary>
public ref struct RecordWriter(Span<byte> initialBuffer)
{
    // The longest value without a payload is a date in its 15-byte form.
    private const int LongestToken = 16;

    private Span<byte> _buffer = initialBuffer;
    /// <summary>
    /// Null as long as the caller's own buffer is in use, which therefore never goes to the pool.
    /// </summary>
    private byte[]? _rented;
    private int _length;

    public readonly ReadOnlySpan<byte> Written => _buffer[.._length];

    public void WriteNil() => Advance(TryWriteNil(Reserve(), out int size), size);

    public void WriteArrayHeader(int count) => Advance(TryWriteArrayHeader(Reserve(), (uint)count, out int size), size);

    public void WriteMapHeader(int count) => Advance(TryWriteMapHeader(Reserve(), (uint)count, out int size), size);

    public void Write(bool value) => Advance(TryWrite(Reserve(), value, out int size), size);

    public void Write(byte value) => Advance(TryWrite(Reserve(), value, out int size), size);

    public void Write(int value) => Advance(TryWrite(Reserve(), value, out int size), size);

    public void Write(uint value) => Advance(TryWrite(Reserve(), value, out int size), size);

    public void Write(long value) => Advance(TryWrite(Reserve(), value, out int size), size);

    public void Write(float value) => Advance(TryWrite(Reserve(), value, out int size), size);

    public void Write(double value) => Advance(TryWrite(Reserve(), value, out int size), size);

    /// <summary>A date of unspecified kind counts as local time.</summary>
    public void Write(DateTime value) => Advance(TryWrite(Reserve(), value.ToUniversalTime(), out int size), size);

    public void Write(string? value)
    {
        if (value is null)
        {
            WriteNil();
            return;
        }

        int length = Encoding.UTF8.GetByteCount(value);
        // The header must be counted in _length before the payload is reserved, because Reserve
        // and the copy in Grow both go by that count. Its length is in bytes, not characters: "é"
        // is one character but two bytes.
        Advance(TryWriteStringHeader(Reserve(), (uint)length, out int size), size);
        _length += Encoding.UTF8.GetBytes(value, Reserve(length));
    }

    public void Write(byte[]? value)
    {
        if (value is null)
        {
            WriteNil();
            return;
        }

        Advance(TryWriteBinHeader(Reserve(), (uint)value.Length, out int size), size);
        WriteRaw(value);
    }

    /// <summary>Appends bytes that are a complete value already.</summary>
    public void WriteRaw(scoped ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(Reserve(bytes.Length));
        _length += bytes.Length;
    }

    public void Dispose()
    {
        if (_rented is not null)
            ArrayPool<byte>.Shared.Return(_rented);
        _rented = null;
    }

    /// <summary>
    /// A failed write throws before the assignment, so _length still ends at the last complete
    /// token.
    /// </summary>
    private void Advance(bool fitted, int size) => _length += fitted ? size : throw new InvalidOperationException("A token did not fit.");

    private Span<byte> Reserve(int size = LongestToken)
    {
        if (_buffer.Length - _length < size)
            Grow(size);
        return _buffer[_length..];
    }

    private void Grow(int size)
    {
        // With 500 of 512 bytes used, a token asks for 16 but finds 12, so the larger of 516 and
        // 1024 is rented. A sum beyond the range of int throws instead of wrapping.
        byte[] larger = ArrayPool<byte>.Shared.Rent(Math.Max(checked(_length + size), _buffer.Length * 2));
        Written.CopyTo(larger);
        // The old array may go back only after the copy, since Written reads from it until then.
        Dispose();
        _buffer = _rented = larger;
    }
}
