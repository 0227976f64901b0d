namespace MorvelLib.ServerLogProtocol;

public enum LogLevel { Log = 0, Debug = 1, Error = 2, Exception = 3 }

public enum Platform { Android = 0, iOS = 1, Editor = 2, Standalone = 3, Other = 4 }

/// <summary>One line of the remote log, as it is sent in JSON.</summary>
/// <param name="Message">A running number, a space and the text.</param>
public readonly record struct LogMessage(
    DateTime Time,
    string Message,
    string Tag,
    LogLevel Type,
    Guid PlayerId,
    string PlayerIdString,
    string Game,
    string BuildVersion,
    Platform Platform);

public sealed record LogMessagesGroup(List<LogMessage> Messages);

public sealed record LogErrorsPack(string Game, List<string> Errors);
