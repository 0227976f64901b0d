using MorvelLib.UniversalSerializer;

namespace MorvelLib.SharedLogicBase;

/// <summary>Owns one player's profile and runs the rules on it, alike on the client and on the backend.</summary>
public interface ISharedLogic
{
    Container Container { get; }

    ISerializer Serializer { get; set; }

    /// <summary>The types of all modules, in the order of their names.</summary>
    IReadOnlyList<Type> SerializableModules { get; }

    /// <summary>The whole profile, with the modules' present states.</summary>
    byte[] SerializedState { get; }

    Guid PlayerId { get; set; }

    string PlayerName { get; }

    uint SharedLogicVersion { get; set; }

    /// <summary>The number of the last command that was run, whether it succeeded or not.</summary>
    int CommandSerialNumber { get; set; }

    DateTime CommandTimestamp { get; set; }

    bool IsCommandRunning { get; }

    /// <summary>Delivers the deferred events. Whoever runs a command raises it afterwards; the engine never does.</summary>
    Action? OnExecuteScheduled { get; set; }

    T GetModule<T>() where T : class;

    /// <summary>Runs the command with the next serial number and gives its result; one that has run before is skipped.</summary>
    T? Process<T>(Command command);

    /// <summary>Replays a run of commands, without delivering events between them.</summary>
    void ApplyCommands(IReadOnlyList<Command> commands);

    /// <summary>Delivers the ordered events; called after <see cref="OnExecuteScheduled"/>.</summary>
    void ExecuteOrderedScheduledActions();

    /// <summary>The number by which client and backend tell that they hold the same state.</summary>
    int GetStateControlHash();

    string StateInJson();

    string CommandsInJson(IReadOnlyList<Command> commands);

    void Log(string message);
}
