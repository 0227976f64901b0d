using MorvelLib.UniversalSerializer;

namespace MorvelLib.SharedLogicBase;

/// <summary>Owns one player's profile and runs the rules on it, identically on the client and the backend.</summary>
public interface ISharedLogic
{
    Container Container { get; }

    ISerializer Serializer { get; set; }

    /// <summary>The types of all modules, in the order of their names.</summary>
    IReadOnlyList<Type> SerializableModules { get; }

    /// <summary>The whole profile, with the modules' current states.</summary>
    byte[] SerializedState { get; }

    Guid PlayerId { get; set; }

    string PlayerName { get; }

    uint SharedLogicVersion { get; set; }

    /// <summary>The number of the last command that was run, whether it succeeded or not.</summary>
    int CommandSerialNumber { get; set; }

    DateTime CommandTimestamp { get; set; }

    bool IsCommandRunning { get; }

    /// <summary>Delivers the deferred events. The caller raises it after running a command; the engine never does.</summary>
    Action? OnExecuteScheduled { get; set; }

    T GetModule<T>() where T : class;

    /// <summary>Runs the command with the next serial number and returns its result; a command that already ran is skipped.</summary>
    T? Process<T>(Command command);

    /// <summary>Replays a sequence of commands, without delivering events between them.</summary>
    void ApplyCommands(IReadOnlyList<Command> commands);

    /// <summary>Delivers the ordered events; called after <see cref="OnExecuteScheduled"/>.</summary>
    void ExecuteOrderedScheduledActions();

    /// <summary>The hash that client and backend compare to verify that their states match.</summary>
    int GetStateControlHash();

    string StateInJson();

    string CommandsInJson(IReadOnlyList<Command> commands);

    void Log(string message);
}
