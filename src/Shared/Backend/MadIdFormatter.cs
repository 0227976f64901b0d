using S;

namespace ServerShared.Sources.Numeric;

/// <summary>Serializes a player code as its number.</summary>
public sealed class MadIdFormatter : Formatter<MadId>
{
    public override void Write(ref RecordWriter writer, MadId value) => writer.Write(value.Id);

    public override MadId Read(ref RecordReader reader) => new(reader.ReadUInt32());
}
