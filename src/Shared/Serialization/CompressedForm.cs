using System.Buffers;
using System.Buffers.Binary;
using K4os.Compression.LZ4;
using MessagePack;

namespace Brakmoor.Shared.Serialization;

/// <summary>The envelope of compressed payloads: an extension that holds the plain length and one LZ4 block.</summary>
internal readonly ref struct CompressedForm
{
    private const int ShortestCompressed = 64;
    private const sbyte ExtensionType = 99;

    // Always 0xC9, the content's length, the type, 0xD2, the plain length: peers expect these forms even where shorter ones would do.
    private const int ContentOffset = 6;
    private const int BlockOffset = 11;

    // One compressed byte expands to at most 255 bytes.
    private const int HighestRatio = 255;

    // Far above the largest match record or command log entry.
    private const int LongestPlain = 16 << 20;

    private readonly byte[]? _rented;

    private CompressedForm(ReadOnlySpan<byte> plain, byte[]? rented)
    {
        Plain = plain;
        _rented = rented;
    }

    public ReadOnlySpan<byte> Plain { get; }

    public static byte[] Pack(ReadOnlySpan<byte> plain, ByteArrayPool? spares)
    {
        if (plain.Length is < ShortestCompressed or > LongestPlain)
            return spares?.Copy(plain) ?? plain.ToArray();

        byte[] scratch = ArrayPool<byte>.Shared.Rent(BlockOffset + LZ4Codec.MaximumOutputSize(plain.Length));
        int length = BlockOffset + LZ4Codec.Encode(plain, scratch.AsSpan(BlockOffset));
        scratch[0] = MessagePackCode.Ext32;
        BinaryPrimitives.WriteInt32BigEndian(scratch.AsSpan(1), length - ContentOffset);
        scratch[ContentOffset - 1] = (byte)ExtensionType;
        scratch[ContentOffset] = MessagePackCode.Int32;
        BinaryPrimitives.WriteInt32BigEndian(scratch.AsSpan(ContentOffset + 1), plain.Length);

        byte[] packed = spares?.Copy(scratch.AsSpan(0, length)) ?? scratch[..length];
        ArrayPool<byte>.Shared.Return(scratch);
        return packed;
    }

    /// <summary>Returns the claimed uncompressed length, at least the input's length. Does not decompress or throw.</summary>
    public static int PlainLength(ReadOnlySpan<byte> bytes)
    {
        try
        {
            if (!new RecordReader(bytes).TryReadExtension(ExtensionType, out var content))
                return bytes.Length;

            var reader = new RecordReader(content);
            return Math.Max(ReadPlainLength(ref reader), bytes.Length);
        }
        catch (RecordFormatException)
        {
            return bytes.Length;
        }
    }

    public static CompressedForm Unpack(ReadOnlySpan<byte> bytes)
    {
        if (!new RecordReader(bytes).TryReadExtension(ExtensionType, out var content))
            return new CompressedForm(bytes, rented: null);

        var reader = new RecordReader(content);
        int length = ReadPlainLength(ref reader);
        var block = reader.Rest;
        if (length <= 0 || length > LongestPlain || length > (long)block.Length * HighestRatio)
            throw new RecordFormatException($"A block of {block.Length} bytes cannot hold {length} plain ones.");

        byte[] rented = ArrayPool<byte>.Shared.Rent(length);
        var plain = rented.AsSpan(0, length);
        var form = new CompressedForm(plain, rented);

        // A damaged block can copy from bytes that it never wrote; they must not be those of an earlier payload.
        plain.Clear();
        if (LZ4Codec.Decode(block, plain) == length)
            return form;

        form.Dispose();
        throw new RecordFormatException("The compressed block is damaged.");
    }

    public void Dispose()
    {
        if (_rented is not null)
            ArrayPool<byte>.Shared.Return(_rented);
    }

    private static int ReadPlainLength(ref RecordReader reader)
    {
        try
        {
            return reader.ReadInt32();
        }
        catch (OverflowException error)
        {
            throw new RecordFormatException(error.Message, error);
        }
    }
}
