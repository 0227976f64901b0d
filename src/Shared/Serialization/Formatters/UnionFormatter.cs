/*
 * Finds the formatter for a union's value by its run-time type when writing and by its key when
 * reading, then leaves the record itself to that formatter. Both lookup tables are filled once, in
 * the constructor, from the union attributes.
 */
using System.Collections.Frozen;
using System.Reflection;

namespace Brakmoor.Shared.Serialization;

/// <summary>Writes a member of a union as the pair of its key and its record. Unlisted members are written and read as nil.</summary>
internal sealed class UnionFormatter<T> : Formatter<T> where T : class
{
    private readonly FrozenDictionary<int, Member> _byKey;
    private readonly FrozenDictionary<Type, Member> _byType;

    public UnionFormatter()
    {
        var members = typeof(T).GetCustomAttributes<UnionAttribute>().Select(union => new Member(union.Key, union.Member)).ToList();
        // A key listed twice throws here, and a type listed twice on the next line.
        _byKey = members.ToDictionary(member => member.Key).ToFrozenDictionary();
        _byType = members.ToDictionary(member => member.Type).ToFrozenDictionary();
    }

    public override void Write(ref RecordWriter writer, T? value)
    {
        // The match is on the exact type: a class derived from a listed member is itself unlisted.
        if (value is null || !_byType.TryGetValue(value.GetType(), out var member))
        {
            writer.WriteNil();
            return;
        }

        writer.WriteArrayHeader(2);
        writer.Write(member.Key);
        member.Formatter.WriteObject(ref writer, value);
    }

    public override T? Read(ref RecordReader reader)
    {
        if (reader.TryReadNil())
            return null;
        if (reader.ReadArrayHeader() != 2)
            throw new RecordFormatException($"Invalid Union data was detected. Type:global::{typeof(T).FullName}");
        if (_byKey.TryGetValue(reader.ReadInt32(), out var member))
            return (T?)member.Formatter.ReadObject(ref reader);

        // The record under an unknown key is skipped, so the reader stands behind the pair.
        reader.Skip(1);
        return null;
    }

    private sealed record Member(int Key, Type Type)
    {
        /// <summary>
        /// Looked up on first use, so building a union's formatter does not build those of its
        /// members.
        /// </summary>
        public Formatter Formatter => field ??= FormatterResolver.Require(Type);
    }
}
