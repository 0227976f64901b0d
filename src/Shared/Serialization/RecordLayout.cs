using System.Reflection;

namespace Brakmoor.Shared.Serialization;

/// <summary>A keyed field or property of a record.</summary>
public sealed record RecordMember(int Key, MemberInfo Info, Type Type);

/// <summary>Reads a record's declaration.</summary>
public static class RecordLayout
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    public static bool IsRecord(Type type) => !type.IsAbstract && type.IsDefined(typeof(RecordAttribute));

    /// <summary>The keyed members, inherited ones included, in the order of their keys.</summary>
    public static IReadOnlyList<RecordMember> MembersOf(Type record)
    {
        var members = new SortedList<int, RecordMember>();
        for (var type = record; type is not null; type = type.BaseType)
        {
            foreach (var info in type.GetMembers(Declared))
            {
                if (info.GetCustomAttribute<KeyAttribute>(inherit: false) is not { Index: var key })
                    continue;
                if (key < 0 || !members.TryAdd(key, new RecordMember(key, info, WritableTypeOf(info))))
                    throw new InvalidOperationException($"The key {key} of {record.FullName}.{info.Name} is negative or taken.");
            }
        }

        return [.. members.Values];
    }

    /// <summary>The number of elements that a record with these members is written with.</summary>
    public static int LengthOf(IReadOnlyList<RecordMember> members) => members.Count == 0 ? 0 : members[^1].Key + 1;

    private static Type WritableTypeOf(MemberInfo member) => member switch
    {
        FieldInfo { IsInitOnly: false } field => field.FieldType,
        PropertyInfo { CanRead: true, CanWrite: true } property => property.PropertyType,
        _ => throw new InvalidOperationException($"{member.DeclaringType?.FullName}.{member.Name} has a key but cannot be set."),
    };
}
