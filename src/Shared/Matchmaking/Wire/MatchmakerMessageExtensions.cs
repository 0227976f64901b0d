namespace MorvelLib.MatchmakerShared;

/// <summary>Shortcuts to the process's one message serializer.</summary>
public static class MatchmakerMessageExtensions
{
    private static readonly MatchmakerMessageSerializer Serializer = new();

    public static byte[] Serialize(this MatchmakerMessage message) => Serializer.Serialize(message);

    /// <summary>Returns null if the decoded message is not a <typeparamref name="T"/>.</summary>
    public static T? Deserialize<T>(this byte[] bytes, int length) where T : MatchmakerMessage =>
        Serializer.Deserialize(bytes, length) as T;
}
