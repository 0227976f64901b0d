using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>One player's rules, driven as the client drives them: numbered and dated commands, events after each.</summary>
public sealed class TestPlayer
{
    public static readonly Guid Id = new("a1b2c3d4-e5f6-a7b8-c9d0-e1f2a3b4c5d6");

    private static readonly Lazy<Definitions> SharedTables = new(DefinitionsLoader.LoadShipped);

    private readonly List<Command> _log = [];

    /// <summary>A new player on the shipped tables, unless others are given.</summary>
    public TestPlayer(Definitions? tables = null, UserProfile? profile = null, TestClock? clock = null)
    {
        Clock = clock ?? new TestClock();
        Engine = new SharedLogicCore(profile ?? new DefaultStateFactory().MakeDefaultState(Id), tables ?? ShippedTables, Clock);
    }

    /// <summary>Shared by all tests and never changed; <see cref="TablesWith"/> returns a private copy.</summary>
    public static Definitions ShippedTables => SharedTables.Value;

    public SharedLogicCore Engine { get; }

    public TestClock Clock { get; }

    /// <summary>Every command run so far.</summary>
    public IReadOnlyList<Command> Log => _log;

    /// <summary>The shipped tables, with rows added, removed or replaced. The rows themselves are shared.</summary>
    public static Definitions TablesWith(Action<Definitions> change)
    {
        var tables = new Definitions();
        foreach (var page in DefinitionPage.All)
        {
            foreach (object? row in page.RowsIn(ShippedTables))
                page.RowsIn(tables).Add(row);
        }

        change(tables);
        tables.OnAfterDeserialize();
        return tables;
    }

    public T Module<T>() where T : class => Engine.GetModule<T>();

    public void Run(object arguments) => Run<object>(arguments);

    public TResult Run<TResult>(object arguments)
    {
        var command = new Command
        {
            SerialNumber = Engine.CommandSerialNumber + 1,
            Timestamp = Clock.Now.Ticks,
            SerializedCommandData = CommandContainer.Pack((dynamic)arguments, Engine.Serializer),
        };
        _log.Add(command);
        var result = Engine.Process<TResult>(command);
        DeliverEvents();
        return result!;
    }

    /// <summary>For a test that has called a module directly.</summary>
    public void DeliverEvents()
    {
        Engine.OnExecuteScheduled?.Invoke();
        Engine.ExecuteOrderedScheduledActions();
    }

    /// <summary>The same player after the game was closed and started again, perhaps with other tables.</summary>
    public TestPlayer Restarted(Definitions? tables = null) =>
        new(tables ?? Engine.Defs, Engine.Serializer.Deserialize<UserProfile>(Engine.SerializedState), Clock);
}
