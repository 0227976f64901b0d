using System.Reflection;
using log4net;
using MorvelLib.Serialization;
using MorvelLib.UniversalSerializer;
using S;

namespace MorvelLib.SharedLogicBase;

/// <summary>The rules engine over the modules that are declared in the same assembly as its definitions.</summary>
/// <remarks>A command that throws is not rolled back: the caller discards the engine and resumes from the last good save.</remarks>
public class SharedLogicDefault<TDefinitions> : ISharedLogic, IScheduledActionCaller where TDefinitions : class
{
    private static readonly ILog _log = LogManager.GetLogger(typeof(ISharedLogic));
    private static readonly Lazy<IReadOnlyList<Type>> ModuleTypes = new(FindModuleTypes);
    private static readonly Lazy<SharedLogicUtils> Commands = new(() => new SharedLogicUtils(typeof(TDefinitions).Assembly));

    protected readonly UserProfile _state;

    private readonly OrderedScheduledActionCaller _OrderedScheduledActionCaller = new();
    private readonly List<IHostedModule> _modules = [];

    /// <summary>Builds, restores and loads all modules. The engine keeps the profile and modifies it in place.</summary>
    /// <param name="clock">For the few rules that follow the calendar and not the time of a command.</param>
    public SharedLogicDefault(UserProfile state, TDefinitions defs, TimeProvider clock, IFeature? feature = null)
    {
        _state = state;
        Defs = defs;
        Container.RegisterInstance(clock);
        feature?.Visit(Container);
        InitDependencyInjection(ModuleStates, defs);
    }

    public event Action<string> OnLogMessage = delegate { };

    public Container Container { get; } = new();

    public TDefinitions Defs { get; }

    public ISerializer Serializer { get; set; } = UniversalSerializer.Serializer.Implementation;

    public IReadOnlyList<Type> SerializableModules => ModuleTypes.Value;

    public Action? OnExecuteScheduled { get; set; }

    public DateTime CommandTimestamp { get; set; }

    public bool IsCommandRunning { get; private set; }

    public string PlayerName => "";

    public Guid PlayerId
    {
        get => new(_state.UserId ?? []);
        set => _state.UserId = value.ToByteArray();
    }

    public int CommandSerialNumber
    {
        get => _state.CommandSerialNumber;
        set => _state.CommandSerialNumber = value;
    }

    public uint SharedLogicVersion
    {
        get => _state.SharedLogicVersion;
        set => _state.SharedLogicVersion = value;
    }

    public byte[] SerializedState
    {
        get
        {
            foreach (var module in _modules)
                ModuleStates[module.GetType().Name] = module.SerializedState;
            return Serializer.Serialize(_state);
        }
    }

    private protected IReadOnlyList<IHostedModule> Modules => _modules;

    private protected IEnumerable<IHostedModule> ModulesByPriority => _modules.OrderByDescending(module => module.MakeDefaultStatePriority);

    private OrderedDictionary<string, byte[]> ModuleStates => _state.ModulesDict ??= [];

    public virtual T GetModule<T>() where T : class => Container.Require<T>();

    public void Log(string message) => OnLogMessage(message);

    public void ExecuteOrderedScheduledActions() => _OrderedScheduledActionCaller.Execute();

    public virtual T? Process<T>(Command command)
    {
        var container = EnvelopeOf(command);
        if (command.SerialNumber <= CommandSerialNumber)
            return default;

        if (command.SerialNumber != CommandSerialNumber + 1)
        {
            throw new SharedLogicException(
                SharedLogicExceptionType.LOST_COMMANDS,
                $"Some commands were lost. State command serial number: {CommandSerialNumber} "
                + $"current command serial number: {command.SerialNumber} command type: {GetCommandType(container)?.FullName}");
        }

        // A command that fails still uses up its number.
        CommandTimestamp = new DateTime(command.Timestamp);
        CommandSerialNumber = command.SerialNumber;
        return container is null ? default : ProcessAutoCommand<T>(container);
    }

    public virtual void ApplyCommands(IReadOnlyList<Command> commands)
    {
        for (int i = 0; i < commands.Count; i++)
        {
            int expected = commands[0].SerialNumber + i;
            if (commands[i].SerialNumber != expected)
            {
                throw new SharedLogicException(
                    SharedLogicExceptionType.WRONG_COMMANDS_ORDER,
                    $"Wrong commands order. Commands in packet: {commands.Count} 'for loop' index: {expected} "
                    + $"actual serial number: {commands[i].SerialNumber}");
            }

            Process<object>(commands[i]);
        }
    }

    public Type? GetCommandType(CommandContainer? container) => container is null ? null : Commands.Value.RecordTypeOf(container.CommandId);

    public int GetStateControlHash()
    {
        byte[]? userId = _state.UserId;
        uint version = SharedLogicVersion;
        int serialNumber = CommandSerialNumber;
        try
        {
            PlayerId = Guid.Empty;
            SharedLogicVersion = 0;
            CommandSerialNumber = 0;
            return HashUtils.ComputeHash(SerializedState);
        }
        finally
        {
            _state.UserId = userId;
            SharedLogicVersion = version;
            CommandSerialNumber = serialNumber;
        }
    }

    public virtual string StateInJson()
    {
        var modules = _modules.ToDictionary(module => module.GetType().Name, module => module.RawState);
        return RecordJson.Dump(new { header = _state, modules }, Serializer, indented: true);
    }

    public virtual string CommandsInJson(IReadOnlyList<Command> commands) =>
        commands.Count == 0 ? "" : $"{{\r\n{string.Join(",\r\n", commands.Select(CommandInJson))}\r\n}}";

    /// <summary>Calls the module method that the envelope names.</summary>
    /// <exception cref="TargetInvocationException">The method failed, other than with a <see cref="ResponseException"/>.</exception>
    protected virtual T? ProcessAutoCommand<T>(CommandContainer container)
    {
        var method = Commands.Value.MethodOf(container.CommandId)
            ?? throw new InvalidOperationException($"Wrong command id. dump={RecordJson.Dump(container, Serializer)}");
        object arguments = Serializer.Deserialize(method.RecordType, container.CommandData ?? [])
            ?? throw new RecordFormatException($"The arguments of {method.RecordType.Name} are nil.");
        return (T?)Call(method, arguments);
    }

    protected virtual void InitDependencyInjection(OrderedDictionary<string, byte[]> datas, TDefinitions definitions)
    {
        BeforeSharedLogicInitialization(datas, definitions);
        Container
            .RegisterInstance<ISharedLogic>(this)
            .RegisterInstance<IScheduledActionCaller>(this)
            .RegisterInstance<IOrderedScheduledActionCaller>(_OrderedScheduledActionCaller)
            .RegisterTables(definitions);
        CreateModules();

        foreach (var module in ModulesByPriority)
        {
            if (datas.TryGetValue(module.GetType().Name, out byte[]? stored))
                module.SerializedState = stored;
            else
                module.MakeDefaultState();
        }

        OnSharedLogicInitialized();
    }

    protected virtual void BeforeSharedLogicInitialization(OrderedDictionary<string, byte[]> datas, TDefinitions definitions)
    {
    }

    protected virtual void OnSharedLogicInitialized()
    {
    }

    /// <summary>All module types sorted by name, except those that are replaced by a derived module.</summary>
    private static IReadOnlyList<Type> FindModuleTypes()
    {
        var types = TypeScan.Implementing<ISharedLogicModule>(typeof(TDefinitions).Assembly).ToList();
        return [.. types.Where(type => types.All(other => other.BaseType != type)).OrderBy(type => type.Name, StringComparer.Ordinal)];
    }

    private void CreateModules()
    {
        var providers = SerializableModules.Select(type => (Type: type, Provider: new ModuleProvider(type))).ToList();
        foreach (var (type, provider) in providers)
            Container.RegisterTypeProviderWithInheritance(type, provider);

        foreach (var (type, provider) in providers)
        {
            object? module = provider.GetObject(Container);
            if (provider.Failure is { } failure)
                throw new InvalidOperationException($"The module {type.Name} cannot be built: {failure.Message}", failure);

            _modules.Add((IHostedModule)module!);
        }
    }

    private CommandContainer? EnvelopeOf(Command command) => Serializer.Deserialize<CommandContainer>(command.SerializedCommandData ?? []);

    private object? Call(CommandMethod method, object arguments)
    {
        object? module = Container.Resolve(method.ModuleType);
        bool wasRunning = IsCommandRunning;
        IsCommandRunning = true;
        try
        {
            return method.Invoke(module, arguments);
        }
        catch (ResponseException refusal)
        {
            _log.Error("", refusal);
            throw;
        }
        catch (Exception failure)
        {
            throw new TargetInvocationException($"The command {method.RecordType.Name} failed: {failure.Message}", failure);
        }
        finally
        {
            IsCommandRunning = wasRunning;
        }
    }

    // Dumps are read when something has gone wrong, so an unknown command is shown as its envelope.
    private string CommandInJson(Command command)
    {
        var container = EnvelopeOf(command);
        var type = GetCommandType(container);
        object? record = type is null ? container : Serializer.Deserialize(type, container?.CommandData ?? []);
        return $"\"{type?.FullName}\" : {RecordJson.Dump(record, Serializer)}";
    }
}
