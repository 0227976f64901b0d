namespace MorvelLib.MatchmakerShared;

/// <summary>The base of all messages between a client and the matchmaker.</summary>
public class MatchmakerMessage
{
    public MatchmakerMessage() => Type = NameOf(GetType());

    /// <summary>The message's kind: its class name, followed by any type arguments in brackets.</summary>
    public string Type { get; set; }

    /// <summary>Returns null if the decoded message is not a <typeparamref name="T"/>.</summary>
    public static T? Deserialize<T>(byte[] bytes, int length) where T : MatchmakerMessage => bytes.Deserialize<T>(length);

    internal static string NameOf(Type kind) =>
        kind.IsGenericType ? $"{kind.Name}[{string.Join(',', kind.GenericTypeArguments.Select(argument => argument.Name))}]" : kind.Name;
}
