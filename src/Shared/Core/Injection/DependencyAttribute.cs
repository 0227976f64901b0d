namespace EngineDI;

/// <summary>Marks a non-public field that a container fills. Base classes declare theirs protected.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DependencyAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;

    /// <summary>The field stays null, without an error, while its type is not registered.</summary>
    public bool IsOptional { get; init; }
}
