namespace Brakmoor.Client.Match;

/// <summary>The typed values of one update of a network view, read in the order in which they were written.</summary>
public sealed class StateStream
{
    private readonly List<(TypeCode Type, short Value)> _entries = [];
    private int _position;

    public int Count => _entries.Count;

    public void Write(short value) => _entries.Add((TypeCode.Int16, value));

    public void Write(byte value) => _entries.Add((TypeCode.Byte, value));

    public void Write(bool value) => _entries.Add((TypeCode.Boolean, value ? (short)1 : (short)0));

    public short ReadInt16() => Read(TypeCode.Int16);

    public byte ReadByte() => (byte)Read(TypeCode.Byte);

    public bool ReadBoolean() => Read(TypeCode.Boolean) != 0;

    public void Clear()
    {
        _entries.Clear();
        _position = 0;
    }

    private short Read(TypeCode type)
    {
        if (_position == _entries.Count || _entries[_position].Type != type)
            throw new InvalidDataException($"Value {_position} of the state is no {type}.");

        return _entries[_position++].Value;
    }
}
