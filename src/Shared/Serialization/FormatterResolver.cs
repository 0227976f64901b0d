/*
 * Maps a run-time type to one cached formatter. GetFormatter looks in Known, which starts with the
 * base types; on a miss, Create picks a formatter class from the type's attributes or shape and
 * instantiates it. Element types are resolved first through the same path, so a list of lists of
 * int works from the inside out. Formatter<T>.Default asks Require and then keeps the answer, so a
 * later Register would not reach it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Brakmoor.Shared.Serialization;

/// <summary>Finds a type's formatter from its declaration. Only base types, attributed types and their collections have one.</summary>
public static class FormatterResolver
{
    private static readonly ConcurrentDictionary<Type, Formatter?> Known = new(BaseFormatters.All());

    private static readonly Dictionary<Type, Type> GenericFormatters = new()
    {
        [typeof(Nullable<>)] = typeof(NullableFormatter<>),
        [typeof(List<>)] = typeof(ListFormatter<>),
        [typeof(Dictionary<,>)] = typeof(DictionaryFormatter<,>),
        [typeof(OrderedDictionary<,>)] = typeof(OrderedDictionaryFormatter<,>),
        [typeof(SortedDictionary<,>)] = typeof(SortedDictionaryFormatter<,>),
    };

    /// <summary>
    /// A null result is cached too, so an unsupported type is not examined again. Threads that race
    /// may each run Create, but they all get the one instance that was stored.
    /// </summary>
    public static Formatter? GetFormatter(Type type) => Known.GetOrAdd(type, Create);

    public static Formatter Require(Type type) => GetFormatter(type)
        ?? throw new NotSupportedException($"{type.FullName} is not registered in this resolver. resolver:{nameof(FormatterResolver)}");

    /// <summary>Serializes a type that cannot carry an attribute as another type. Call it before the type's first use.</summary>
    public static void Register<T, TStored>(Func<T, TStored> toStored, Func<TStored?, T> fromStored) where T : struct =>
        Known[typeof(T)] = new ValueFormatter<T>(
            (ref writer, value) => Formatter<TStored>.Default.Write(ref writer, toStored(value)),
            (ref reader) => fromStored(Formatter<TStored>.Default.Read(ref reader)));

    private static Formatter? Create(Type type)
    {
        if (FormatterTypeOf(type) is not { } formatterType)
            return null;

        // Without DoNotWrapExceptions, an error from a formatter's constructor, such as a record's
        // duplicate key, would arrive inside a TargetInvocationException.
        const BindingFlags constructor = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DoNotWrapExceptions;
        return (Formatter?)Activator.CreateInstance(formatterType, constructor, binder: null, args: null, culture: null);
    }

    private static Type? FormatterTypeOf(Type type)
    {
        if (type.IsDefined(typeof(UnionAttribute)))
            return typeof(UnionFormatter<>).MakeGenericType(type);
        if (RecordLayout.IsRecord(type))
            return typeof(RecordFormatter<>).MakeGenericType(type);
        if (type.IsEnum && type.GetEnumUnderlyingType() == typeof(int))
            return typeof(EnumFormatter<>).MakeGenericType(type);
        // byte[] does not get here, because Known already holds it as one binary value.
        if (type.IsSZArray && type.GetElementType() is { } element)
            return Over(typeof(ArrayFormatter<>), element);
        if (type.IsGenericType && GenericFormatters.TryGetValue(type.GetGenericTypeDefinition(), out var generic))
            return Over(generic, type.GenericTypeArguments);
        return type.GetCustomAttribute<FormatterAttribute>()?.Formatter;
    }

    /// <summary>
    /// Null if one element type lacks a formatter, so the collection counts as unsupported before
    /// its own formatter is built.
    /// </summary>
    private static Type? Over(Type generic, params Type[] elements) =>
        elements.All(element => GetFormatter(element) is not null) ? generic.MakeGenericType(elements) : null;
}
