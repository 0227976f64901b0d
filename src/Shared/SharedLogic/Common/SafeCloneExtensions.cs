namespace CommonProtocol.Sources.CommonProtocol.Extensions;

/// <summary>Marks the places where a module hands out its own state, which the receiver must not change.</summary>
public static class SafeCloneExtensions
{
    /// <summary>The very same object: holders count on seeing later changes through it.</summary>
    public static T SafeClone<T>(this T value) => value;
}
