namespace EngineDI;

/// <summary>The key of a registration. A null name and an empty name are different keys.</summary>
public readonly record struct ContainerKey(Type Type, string? Name = null)
{
    public bool Equals(ContainerKey other) => ReferenceEquals(Type, other.Type) && Name == other.Name;

    public override int GetHashCode() => (Type.TypeHandle.Value.GetHashCode() * 397) ^ (Name?.GetHashCode() ?? 0);
}
