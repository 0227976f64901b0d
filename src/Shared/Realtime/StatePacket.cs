using System.Buffers.Binary;

namespace Brakmoor.Shared.Realtime;

/// <summary>
/// Builds and parses packets of view states: the kind, the room time (32 bits), then for each view its id (16 bits), the length of
/// its values (8 bits) and the values. Numbers are little-endian. One instance builds one packet after another.
/// </summary>
public sealed class StatePacket
{
    /// <summary>Fits into one datagram, and holds the states of more than thirty vehicles.</summary>
    public const int MaxBytes = 1000;

    private const int HeaderBytes = 1 + sizeof(int);
    private const int ViewHeaderBytes = sizeof(ushort) + 1;

    private readonly byte[] _bytes = new byte[MaxBytes];
    private int _length;

    public bool HasViews => _length > HeaderBytes;

    public ReadOnlySpan<byte> Bytes => _bytes.AsSpan(0, _length);

    /// <summary>Returns false if the packet is too short or too long.</summary>
    /// <param name="views">The rest of the packet, to be passed to <see cref="TryReadView"/>.</param>
    public static bool TryReadHeader(ReadOnlySpan<byte> packet, out int roomTime, out ReadOnlySpan<byte> views)
    {
        bool isValid = packet.Length is >= HeaderBytes and <= MaxBytes;
        roomTime = isValid ? BinaryPrimitives.ReadInt32LittleEndian(packet[1..]) : 0;
        views = isValid ? packet[HeaderBytes..] : default;
        return isValid;
    }

    /// <summary>Consumes the next view. Returns false at the end, or if the rest is cut off.</summary>
    public static bool TryReadView(scoped ref ReadOnlySpan<byte> views, out int viewId, out ReadOnlySpan<byte> values)
    {
        viewId = 0;
        values = default;
        if (views.Length < ViewHeaderBytes || views.Length < ViewHeaderBytes + views[sizeof(ushort)])
            return false;

        viewId = BinaryPrimitives.ReadUInt16LittleEndian(views);
        values = views.Slice(ViewHeaderBytes, views[sizeof(ushort)]);
        views = views[(ViewHeaderBytes + values.Length)..];
        return true;
    }

    public void Begin(int roomTime)
    {
        _bytes[0] = (byte)PacketKind.States;
        BinaryPrimitives.WriteInt32LittleEndian(_bytes.AsSpan(1), roomTime);
        _length = HeaderBytes;
    }

    public void AddView(int viewId, ReadOnlySpan<byte> values)
    {
        var view = _bytes.AsSpan(_length, ViewHeaderBytes + values.Length);
        BinaryPrimitives.WriteUInt16LittleEndian(view, checked((ushort)viewId));
        view[sizeof(ushort)] = checked((byte)values.Length);
        values.CopyTo(view[ViewHeaderBytes..]);
        _length += view.Length;
    }
}
