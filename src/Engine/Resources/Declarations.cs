/*
 * Turns attributed constructors and methods into entries of a resource store, by reflection. AddTo
 * goes through the members that Find collected for the assembly. Templates and assets are only
 * registered, with a closure that invokes the member on demand, while a catalogue method runs at
 * once and adds its own entries.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Brakmoor.Engine.Resources;

/// <summary>Finds the templates, assets and catalogues that an assembly declares.</summary>
internal static class Declarations
{
    /// <summary>
    /// DeclaredOnly matters: without it, a base class's instance method would turn up again under a
    /// subclass, and the store throws on a second entry with the same path.
    /// </summary>
    private const BindingFlags Members =
        BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Holds only reflection data, nothing of a store, so several stores can share one scan.
    /// </summary>
    private static readonly ConcurrentDictionary<Assembly, (MethodBase Member, Attribute Attribute)[]> Known = [];

    public static void AddTo(ResourceStore store, Assembly assembly)
    {
        foreach (var (member, attribute) in Known.GetOrAdd(assembly, Find))
        {
            switch (attribute)
            {
                case TemplateAttribute template:
                    store.Add(new Template(template.Path, () => BuildTree(member)) { IsHeavy = template.IsHeavy });
                    break;
                case AssetAttribute asset:
                    store.AddAsset(asset.Path, () => Run(member, null)!);
                    break;
                case CatalogueAttribute:
                    Run(member, null, store);
                    break;
            }
        }
    }

    private static (MethodBase, Attribute)[] Find(Assembly assembly)
    {
        List<(MethodBase, Attribute)> found = [];
        foreach (var type in assembly.GetTypes().OrderBy(type => type.FullName, StringComparer.Ordinal))
        {
            if (type.Name.StartsWith('<'))   // closures and enumerators, which the compiler wrote
                continue;

            // Constructors have special names too, hence their separate test; for methods it drops
            // property accessors and operators.
            foreach (var member in type.GetConstructors(Members).Concat<MethodBase>(type.GetMethods(Members)))
                if (member is ConstructorInfo || !member.IsSpecialName && !member.IsVirtual)
                    foreach (var attribute in member.GetCustomAttributes<ResourceAttribute>(inherit: false))
                        found.Add((member, attribute));
        }
        return [.. found];
    }

    /// <summary>
    /// An instance method fills a component fresh from its parameterless constructor, and its
    /// return value is ignored.
    /// </summary>
    private static SceneObject BuildTree(MethodBase builder)
    {
        object? made;
        if (builder is ConstructorInfo || builder.IsStatic)
        {
            made = Run(builder, null);
        }
        else
        {
            made = Activator.CreateInstance(builder.DeclaringType!, nonPublic: true);
            Run(builder, made);
        }
        return made as SceneObject ?? (Component)made!;
    }

    /// <summary>
    /// Exceptions arrive unwrapped, so callers see the member's own error instead of a
    /// TargetInvocationException.
    /// </summary>
    private static object? Run(MethodBase member, object? target, params object[] arguments) => member is ConstructorInfo constructor
        ? constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null)
        : member.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
