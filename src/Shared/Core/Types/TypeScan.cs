using System.Collections.Concurrent;
using System.Reflection;

namespace Brakmoor.Shared.Core;

/// <summary>Finds the entries of registries, always in ordinal order of their full names. The shared assembly is the default.</summary>
public static class TypeScan
{
    private static readonly ConcurrentDictionary<Assembly, Type[]> TypesByAssembly = new();

    public static IEnumerable<Type> All(params Assembly[] assemblies) =>
        (assemblies.Length == 0 ? [typeof(TypeScan).Assembly] : assemblies.Distinct())
        .SelectMany(assembly => TypesByAssembly.GetOrAdd(assembly, static unseen => unseen.GetTypes()))
        .OrderBy(type => type.FullName, StringComparer.Ordinal);

    /// <summary>The concrete types that are assignable to <typeparamref name="T"/>.</summary>
    public static IEnumerable<Type> Implementing<T>(params Assembly[] assemblies) =>
        All(assemblies).Where(type => type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsAssignableTo(typeof(T)));

    /// <summary>The types that carry the attribute themselves, once for each time that they do.</summary>
    public static IEnumerable<(Type Type, TAttribute Attribute)> Marked<TAttribute>(params Assembly[] assemblies)
        where TAttribute : Attribute =>
        All(assemblies).SelectMany(type => type.GetCustomAttributes<TAttribute>(inherit: false), (type, mark) => (type, mark));
}
