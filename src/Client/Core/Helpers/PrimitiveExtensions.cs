/*
 * Substitutes a fallback for a null or empty string; other strings are returned unchanged.
 */
namespace Brakmoor.Client.Core;

/// <summary>Fallbacks for plain values.</summary>
public static class PrimitiveExtensions
{
    public static string WithDefault(this string? value, string defaultString) => value.IsNullOrEmpty() ? defaultString : value;
}
