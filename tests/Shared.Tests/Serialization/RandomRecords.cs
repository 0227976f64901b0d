/*
 * Builds random objects for serialization tests, starting from Types and calling Make for each.
 * Make tries simple values first, then unwraps nullables, picks a union case, builds an array or
 * creates an object for Fill, which calls Make again for elements and members. The results depend
 * on the seed and on the order of calls, because all draws come from one generator.
 */
using System.Collections;
using System.Reflection;

namespace Brakmoor.Shared.Tests.Serialization;

/// <summary>Fills records of any type with random values, recursively.</summary>
internal sealed class RandomRecords(int seed)
{
    private const int ElementCount = 2;

    private readonly Random _random = new(seed);

    /// <summary>The records that are being filled. A list of the same record inside one of them stays empty.</summary>
    private readonly HashSet<Type> _unfinished = [];

    /// <summary>Every record and union of the shared assembly.</summary>
    public static IEnumerable<Type> Types =>
        TypeScan.All().Where(type => RecordLayout.IsRecord(type) || type.IsDefined(typeof(UnionAttribute)));

    public object Make(Type type) => MakeBaseValue(type) ?? type switch
    {
        _ when Nullable.GetUnderlyingType(type) is { } value => Make(value),
        _ when type.GetCustomAttributes<UnionAttribute>().ToList() is [_, ..] cases => Make(cases[_random.Next(cases.Count)].Member),
        _ when type.GetElementType() is { } element => MakeArray(element),
        _ => Fill(Activator.CreateInstance(type, nonPublic: true)!),
    };

    /// <summary>
    /// Null tells Make to look further. Enums must be tested first, since their type code is that
    /// of the underlying number, and Guid and TimeSpan before the Object arm, which would catch
    /// them. Bytes become 0 or 200, booleans false or true. The final shift spreads numbers over
    /// small and large sizes, up to int.MaxValue.
    /// </summary>
    private object? MakeBaseValue(Type type) => Type.GetTypeCode(type) switch
    {
        _ when type.IsEnum => Enum.ToObject(type, _random.Next(3)),
        _ when type == typeof(Guid) => new Guid(_random.GetHexString(32)),
        _ when type == typeof(TimeSpan) => TimeSpan.FromTicks(_random.Next()),
        TypeCode.Object => null,
        TypeCode.String => _random.GetHexString(_random.Next(8, 40)),
        TypeCode.DateTime => DateTime.UnixEpoch.AddTicks(_random.NextInt64(DateTime.UnixEpoch.Ticks)),
        TypeCode.Byte or TypeCode.Boolean => Convert.ChangeType(_random.Next(2) * 200, type),
        _ => Convert.ChangeType(_random.Next() >> _random.Next(31), type),
    };

    private Array MakeArray(Type element)
    {
        var array = Array.CreateInstance(element, ElementCount);
        for (int i = 0; i < ElementCount; i++)
            array.SetValue(Make(element), i);
        return array;
    }

    private object Fill(object target)
    {
        var type = target.GetType();
        var elements = type.GenericTypeArguments;
        // While a record is being filled, a list of that same record gets no elements, which ends
        // the recursion.
        int count = elements.Any(_unfinished.Contains) ? 0 : ElementCount;
        for (int i = 0; i < count; i++)
        {
            // A repeated key replaces the earlier entry, so a map may end up with fewer than two.
            if (target is IDictionary map)
                map[Make(elements[0])] = Make(elements[1]);
            else if (target is IList list)
                list.Add(Make(elements[0]));
        }

        _unfinished.Add(type);
        foreach (var member in RecordLayout.MembersOf(type))
        {
            (member.Info as FieldInfo)?.SetValue(target, Make(member.Type));
            (member.Info as PropertyInfo)?.SetValue(target, Make(member.Type));
        }

        // Once finished, the type may be filled again, so a later list of it gets its elements.
        _unfinished.Remove(type);
        return target;
    }
}
