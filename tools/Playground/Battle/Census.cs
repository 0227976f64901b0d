using System.Collections;
using System.Reflection;

namespace Brakmoor.Playground;

/// <summary>
/// Counts what the game keeps alive, by the field that holds it. A leak of a few bytes a battle is lost among megabytes, but shows here.
/// </summary>
public sealed class Census
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>These caches grow a little with every battle's names and numbers, and are cleared when they are full.</summary>
    private static readonly HashSet<string?> SelfLimiting = ["Brakmoor.Engine.Ui.Atlas", "Brakmoor.Engine.Ui.Glyph"];

    private readonly Dictionary<string, int> _counts = [];
    private readonly Dictionary<Type, FieldInfo[]> _fields = [];
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<(object Value, string Holder)> _waiting = [];

    private Census() { }

    /// <summary>The objects, and the entries of collections, that a root or a static field of these assemblies leads to.</summary>
    public static Dictionary<string, int> Of(object root, params Assembly[] assemblies)
    {
        var census = new Census();
        census.Meet(root, root.GetType().Name);
        var types = assemblies.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters);
        var statics = types.SelectMany(type => type.GetFields(Declared | BindingFlags.Static));
        foreach (var field in statics.Where(field => Leads(field.FieldType)))
            census.Meet(field.GetValue(null), NameOf(field));

        while (census._waiting.TryDequeue(out var next))
            census.Visit(next.Value, next.Holder);
        return census._counts;
    }

    private static bool Leads(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsFunctionPointer && !type.IsByRefLike
        && (!type.IsValueType || type.GetFields(Declared | BindingFlags.Instance).Any(field => Leads(field.FieldType)));

    private static string NameOf(FieldInfo field) => $"{field.DeclaringType?.Name}.{field.Name}";

    private void Meet(object? value, string holder)
    {
        if (value is not (null or MemberInfo or Assembly or Module) && (value is ValueType || _seen.Add(value)))
            _waiting.Enqueue((value, holder));
    }

    private void Visit(object value, string holder)
    {
        var type = value.GetType();
        if (SelfLimiting.Contains(type.FullName))
            return;

        int entries = value is ICollection collection and not Array && IsOfRuntime(type) ? collection.Count : 0;
        _counts[holder] = _counts.GetValueOrDefault(holder) + (type.IsValueType ? 0 : 1) + entries;

        if (value is Array array && type.GetElementType() is { } element && Leads(element))
        {
            foreach (object? item in array)
                Meet(item, holder);
        }

        // The insides of a list or a delegate count for the field that holds it.
        foreach (var field in FieldsOf(type))
            Meet(field.GetValue(value), IsOfRuntime(type) ? holder : NameOf(field));
    }

    private static bool IsOfRuntime(Type type) => type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true;

    private FieldInfo[] FieldsOf(Type? type)
    {
        if (type == null)
            return [];
        if (_fields.TryGetValue(type, out var known))
            return known;

        var own = type.GetFields(Declared | BindingFlags.Instance).Where(field => Leads(field.FieldType));
        return _fields[type] = [.. own, .. FieldsOf(type.BaseType)];
    }
}
