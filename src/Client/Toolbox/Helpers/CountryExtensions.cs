namespace Brakmoor.Client.Core;

/// <summary>The country in the system's locale.</summary>
public static class CountryExtensions
{
    /// <summary>Two upper-case letters, as in "BR"; empty if the system names a language only.</summary>
    public static string GetCountry() =>
        ContainerHolder.World.Application.Language.Split('-').Skip(1).FirstOrDefault(part => part.Length == 2) ?? "";
}
