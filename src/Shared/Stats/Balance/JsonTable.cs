using System.Text.Json;
using System.Text.Json.Serialization;

namespace Brakmoor.Shared.Stats;

/// <summary>Reads a balance table strictly: an unknown, missing or null column is an error.</summary>
public static class JsonTable
{
    private static readonly JsonSerializerOptions Options = new()
    {
        Converters = { new JsonStringEnumConverter() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
    };

    /// <exception cref="DefinitionsException">The page is the file's path.</exception>
    public static T Read<T>(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(path), Options) ?? throw new JsonException("The table is empty.");
        }
        catch (JsonException error)
        {
            throw new DefinitionsException(error.Problem, path, member: error.Member, line: error.Line, cause: error);
        }
    }
}
