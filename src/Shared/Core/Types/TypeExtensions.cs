namespace Brakmoor.Shared.Core;

/// <summary>Names of types for logs.</summary>
public static class TypeExtensions
{
    /// <summary>The name as source code writes it, without namespaces: "List&lt;Int32&gt;".</summary>
    public static string ReadableName(this Type type)
    {
        if (!type.IsConstructedGenericType)
            return type.Name;

        string arguments = string.Join(", ", type.GenericTypeArguments.Select(ReadableName));
        return $"{type.Name.Split('`')[0]}<{arguments}>";
    }
}
