/*
 * Finds the marked instance fields of a class by reflection, caches them per type, and offers each
 * as a container key with a setter.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace EngineDI;

/// <summary>A field marked as a dependency, as seen from the class that is built up.</summary>
internal sealed class DependencyField(Type owner, FieldInfo field, DependencyAttribute mark)
{
    private static readonly ConcurrentDictionary<Type, DependencyField[]> FieldsByType = new();

    public ContainerKey Key { get; } = new(field.FieldType, mark.Name);

    public bool IsOptional => mark.IsOptional;

    public static DependencyField[] Of(Type type) => FieldsByType.GetOrAdd(type, Find);

    public void Assign(object target, object? value) => field.SetValue(target, value);

    public override string ToString() => $"\"{field.Name}\" of class \"{owner.FullName}\"";

    /// <summary>
    /// Protected fields of base classes are found through the derived type, but GetFields leaves
    /// out a base class's private ones, so a mark there has no effect.
    /// </summary>
    private static DependencyField[] Find(Type type) =>
    [
        .. from candidate in type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        let mark = candidate.GetCustomAttribute<DependencyAttribute>()
        where mark != null
        select new DependencyField(type, candidate, mark),
    ];
}
