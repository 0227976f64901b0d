/*
 * Compiles a writer and a reader for a record type out of expression trees built from its keyed
 * members. The constructor places the members in slots by key, and both compiled methods walk the
 * slots in ascending order, so element i of the array belongs to key i. Member types that reader
 * and writer know are handled by direct calls, the others through Formatter<T>.Default. Write and
 * Read surround the compiled methods with the nil check, the array header and the callbacks.
 */
using System.Linq.Expressions;
using System.Reflection;
using static System.Linq.Expressions.Expression;

namespace Brakmoor.Shared.Serialization;

/// <summary>The formatter of every record: one method to write it and one to read it, compiled from its keys.</summary>
internal sealed class RecordFormatter<T> : Formatter<T>
{
    private readonly ValueWriter<T> _writeMembers;
    private readonly MembersReader _readMembers;
    private readonly int _length;
    private readonly bool _hasCallbacks = typeof(T).IsAssignableTo(typeof(IRecordCallbacks));

    public RecordFormatter()
    {
        var members = RecordLayout.MembersOf(typeof(T));
        // Keys 0, 1 and 3 give length 4; slot 2 stays null, is written as nil and is skipped on
        // reading.
        _length = RecordLayout.LengthOf(members);
        var slots = new RecordMember?[_length];
        foreach (var member in members)
            slots[member.Key] = member;

        _writeMembers = CompileWriter(slots);
        _readMembers = CompileReader(slots);
    }

    private delegate T MembersReader(ref RecordReader reader, int count);

    public override void Write(ref RecordWriter writer, T? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }

        if (_hasCallbacks)
            ((IRecordCallbacks)value).OnBeforeSerialize();
        writer.WriteArrayHeader(_length);
        _writeMembers(ref writer, value);
    }

    public override T? Read(ref RecordReader reader)
    {
        if (!typeof(T).IsValueType && reader.TryReadNil())
            return default;

        int count = reader.ReadArrayHeader();
        reader.Enter();
        var record = _readMembers(ref reader, count);
        // A longer array has elements past the highest key. With length 4 and count 6, two are
        // skipped, so that the reader ends behind the record.
        if (count > _length)
            reader.Skip(count - _length);
        reader.Leave();

        if (_hasCallbacks && record is IRecordCallbacks callbacks)
            callbacks.OnAfterDeserialize();
        return record;
    }

    private static ValueWriter<T> CompileWriter(RecordMember?[] slots)
    {
        var writer = Parameter(typeof(RecordWriter).MakeByRefType());
        var record = Parameter(typeof(T));
        var steps = slots.Select(member => member is null
            ? Call(writer, nameof(RecordWriter.WriteNil), null)
            : WriteValue(writer, MakeMemberAccess(record, member.Info)));
        return Lambda<ValueWriter<T>>(Block(typeof(void), steps), writer, record).Compile();
    }

    private static MembersReader CompileReader(RecordMember?[] slots)
    {
        var reader = Parameter(typeof(RecordReader).MakeByRefType());
        var count = Parameter(typeof(int));
        var record = Variable(typeof(T));
        // A spare object may still hold old values, but ReadSlot assigns each keyed member, so
        // none of those survive. A class without a parameterless constructor fails here, while the
        // formatter is being built.
        Expression blank = typeof(T).IsValueType
            ? New(typeof(T))
            : Coalesce(Call(reader, nameof(RecordReader.TakeSpare), [typeof(T)]), New(typeof(T)));
        var body = Block([record], [Assign(record, blank), .. slots.Select(ReadSlot), record]);
        return Lambda<MembersReader>(body, reader, count).Compile();

        // A member beyond the end of a short array becomes zero, whatever the constructor put there.
        Expression ReadSlot(RecordMember? member, int index)
        {
            var present = GreaterThan(count, Constant(index));
            if (member is null)
                return IfThen(present, Call(reader, nameof(RecordReader.Skip), null, Constant(1)));

            var value = Condition(present, ReadValue(reader, member.Type), Expression.Default(member.Type));
            return Assign(MakeMemberAccess(record, member.Info), value);
        }
    }

    private static Expression WriteValue(Expression writer, Expression value)
    {
        var wireType = WireTypeOf(value.Type);
        // ExactBinding permits no widening, so a byte has to find Write(byte) and cannot fall back
        // to Write(int).
        const BindingFlags exact = BindingFlags.Public | BindingFlags.Instance | BindingFlags.ExactBinding;
        return BaseFormatters.ReaderMethods.ContainsKey(wireType)
            ? Call(writer, typeof(RecordWriter).GetMethod(nameof(RecordWriter.Write), exact, [wireType])!, Convert(value, wireType))
            : Call(FormatterOf(value.Type), nameof(Write), null, writer, value);
    }

    private static Expression ReadValue(Expression reader, Type type) =>
        BaseFormatters.ReaderMethods.TryGetValue(WireTypeOf(type), out string? method)
            ? Convert(Call(reader, method, null), type)
            : Call(FormatterOf(type), nameof(Read), null, reader);

    /// <summary>
    /// An enum is handled as its underlying number: as a member, one over byte uses Write(byte) and
    /// ReadByte, although the resolver has no formatter for it.
    /// </summary>
    private static Type WireTypeOf(Type type) => type.IsEnum ? type.GetEnumUnderlyingType() : type;

    /// <summary>
    /// Default is read when the compiled method runs, not while it is built. A record can therefore
    /// contain its own type without endless recursion, and a member type without a formatter fails
    /// only when it is used.
    /// </summary>
    private static MemberExpression FormatterOf(Type type) =>
        Property(null, typeof(Formatter<>).MakeGenericType(type), nameof(Formatter<T>.Default));
}
