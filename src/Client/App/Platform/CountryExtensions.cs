namespace Brakmoor.Client.App;

/// <summary>Where the player's system believes itself to be.</summary>
public static class CountryExtensions
{
    /// <summary>Two capitals, as in "BR"; empty if the system names a language only.</summary>
    public static string GetCountry() =>
        ContainerHolder.World.Application.Language.Split('-').Skip(1).FirstOrDefault(part => part.Length == 2) ?? "";
}
