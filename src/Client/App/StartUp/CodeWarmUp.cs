using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brakmoor.Client.App;

/// <summary>Has code compiled before its first call. Left to itself, the first shot, hit or wreck each holds up a frame.</summary>
internal static class CodeWarmUp
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>Nothing of it is run. Generic code is left out, since its arguments are not known here.</summary>
    public static void Compile(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes().Where(type => !type.ContainsGenericParameters))
        {
            MethodBase[] methods = [.. type.GetMethods(Declared), .. type.GetConstructors(Declared)];
            foreach (var method in methods.Where(method => !method.ContainsGenericParameters && method.GetMethodBody() != null))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
