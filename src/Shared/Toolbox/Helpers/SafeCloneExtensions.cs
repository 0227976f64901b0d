namespace CommonProtocol.Sources.CommonProtocol.Extensions;

/// <summary>Marks where a module exposes its own state, which the caller must not modify.</summary>
public static class SafeCloneExtensions
{
    /// <summary>Returns the same object, not a copy: callers rely on seeing later changes through it.</summary>
    public static T SafeClone<T>(this T value) => value;
}
