using System.ComponentModel.DataAnnotations;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Shared.Matchmaking;

/// <summary>Validates the rules with which a host creates a room: with one missing or wild, nobody could play.</summary>
public static class MatchConfigsValidator
{
    /// <summary>Returns the first problem, or null if there is none.</summary>
    public static string? FindProblem(IReadOnlyDictionary<string, byte[]> properties)
    {
        foreach (var (key, type) in ConfigsTypesMapBuilder.GetTypesKeysBinding())
        {
            if (!IsValid(type, properties.GetValueOrDefault($"{key}")))
                return $"the configuration \"{key}\" is missing or invalid";
        }

        return null;
    }

    private static bool IsValid(Type type, byte[]? bytes)
    {
        try
        {
            return bytes != null
                && RecordSerializer.DeserializeCompressed(type, bytes, MatchData.MaxBytes) is { } config
                && Validator.TryValidateObject(config, new ValidationContext(config), validationResults: null, validateAllProperties: true);
        }
        catch (RecordFormatException)
        {
            return false;
        }
    }
}
