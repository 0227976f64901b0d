using System.Collections.Concurrent;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace MorvelLib.MatchmakerShared;

/// <summary>Converts matchmaker messages to compact JSON and back. The "Type" member selects the class. Thread-safe.</summary>
public sealed class MatchmakerMessageSerializer
{
    // The default encoder would escape the backquote in the names of generic kinds.
    private static readonly JsonSerializerOptions Json =
        new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static readonly Type[] Bases =
        [typeof(MatchmakerMessage), typeof(MatchmakerRequest), typeof(IMatch), typeof(MatchingStats), typeof(ServerStats)];

    private static readonly Dictionary<string, Type> KnownKinds =
        TypeScan.All().Where(type => !type.IsInterface && Bases.Any(type.IsAssignableTo)).ToDictionary(type => type.Name);

    private readonly ConcurrentDictionary<string, Type> _resolved = [];

    public byte[] Serialize(MatchmakerMessage message) => JsonSerializer.SerializeToUtf8Bytes(message, message.GetType(), Json);

    /// <exception cref="InvalidDataException">The bytes are not a message of a known kind.</exception>
    public MatchmakerMessage Deserialize(byte[] data, int length)
    {
        var json = data.AsSpan(0, length);
        try
        {
            string name = JsonSerializer.Deserialize<MatchmakerMessage>(json, Json)?.Type ?? throw new JsonException("It has no type.");
            return JsonSerializer.Deserialize(json, GetSpecificType(name), Json) as MatchmakerMessage
                ?? throw new JsonException($"{name} is not a message.");
        }
        catch (Exception exception)
            when (exception is JsonException or ArgumentException or InvalidOperationException or NotSupportedException)
        {
            throw new InvalidDataException($"The message cannot be decoded: {exception.Message}", exception);
        }
    }

    private static Type FindKind(string name) =>
        KnownKinds.GetValueOrDefault(name) ?? throw new InvalidDataException($"Unknown message kind '{name}'");

    private Type GetSpecificType(string name)
    {
        if (_resolved.TryGetValue(name, out var cached))
            return cached;

        var kind = name.Split('[') switch
        {
            [var plain] => FindKind(plain),
            [var generic, var arguments] => FindKind(generic).MakeGenericType([.. arguments.Replace("]", "").Split(',').Select(FindKind)]),
            _ => throw new InvalidDataException($"Bad type format '{name}'"),
        };

        // A peer can spell one kind in endless ways, so only the standard spelling is cached.
        if (name == MatchmakerMessage.NameOf(kind))
            _resolved[name] = kind;
        return kind;
    }
}
