/*
 * Tests the engine on the probe modules: building them, running numbered commands, replaying,
 * storing, hashing and dumping. The constructor puts an engine on a profile whose last command
 * number is 10, so 11 is the next to be accepted. Commands are packed by Numbered and handed to
 * Process or ApplyCommands. The tests then look at the result, at the counter and at the profile,
 * which the engine updates in place.
 */
using System.Reflection;
using System.Text.Json;
using MorvelLib.UniversalSerializer;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class SharedLogicDefaultTests
{
    private readonly UserProfile _profile =
        new() { UserId = TestPlayer.Id.ToByteArray(), CommandSerialNumber = 10, SharedLogicVersion = 7 };

    private readonly SharedLogicDefault<ProbeTables> _engine;
    private readonly CounterModule _counter;

    public SharedLogicDefaultTests()
    {
        _engine = EngineOn(_profile);
        // Asked for by its base class, although the instance is a ConcreteCounterModule.
        _counter = _engine.GetModule<CounterModule>();
    }

    [Fact]
    public void A_subclass_stands_in_for_its_base_and_modules_may_need_each_other()
    {
        // The base class must not get a state of its own next to that of the subclass.
        Assert.DoesNotContain(typeof(CounterModule), _engine.SerializableModules);
        Assert.Same(_counter, Assert.IsType<ConcreteCounterModule>(_counter).Partner.Counter);
    }

    [Theory]
    [InlineData(ProbeFault.Constructor)]
    [InlineData(ProbeFault.Injection)]
    public void A_module_that_cannot_be_built_fails_the_engine_with_its_name(ProbeFault fault)
    {
        // The feature makes the fault available in the container, where PartnerModule looks it up.
        // The engine wraps the IOException and adds the name of the module.
        var error = Assert.Throws<InvalidOperationException>(() => EngineOn(new UserProfile(), new Feature<ProbeFault>(fault)));

        Assert.Contains(nameof(PartnerModule), error.Message);
        Assert.IsType<IOException>(error.InnerException);
    }

    [Fact]
    public void The_next_command_runs_at_its_own_time_and_leaves_its_events_to_the_caller()
    {
        var delivered = new List<int>();
        _counter.Added.Subscribe(delivered.Add);

        // The result 4 * 3 = 12 also proves that the command counted as running, since Add would
        // otherwise add 0.
        Assert.Equal(12, _engine.Process<int>(Numbered(11, new CounterModule_Add { amount = 4, factor = 3 })));

        // The timestamp is 11 * 1000 ticks, and the running flag has to be cleared again
        // afterwards.
        Assert.Equal((11, 11_000L, false), (_profile.CommandSerialNumber, _counter.CommandTimestamp.Ticks, _counter.SeesCommand));
        Assert.Empty(delivered);
        // Process only collects events; subscribers hear them when the caller raises this hook.
        _engine.OnExecuteScheduled?.Invoke();
        Assert.Equal([4], delivered);
    }

    [Theory]
    [InlineData(9)]
    [InlineData(10)]
    public void A_command_that_has_run_before_is_skipped(int serial)
    {
        // Numbers up to the stored 10 are not run again, and the call returns the default of int
        // without an error.
        Assert.Equal(0, _engine.Process<int>(Add(serial)));
        Assert.Equal((10, 0), (_engine.CommandSerialNumber, _counter.Total));
    }

    [Fact]
    public void A_gap_in_the_numbers_is_refused()
    {
        // Number 11 is missing, so 12 is refused and the stored number stays at 10.
        var error = Assert.Throws<SharedLogicException>(() => _engine.Process<int>(Add(12)));

        Assert.Equal(SharedLogicExceptionType.LOST_COMMANDS, error.ExceptionType);
        Assert.Equal(
            "Some commands were lost. State command serial number: 10 current command serial number: 12 command type: S.CounterModule_Add",
            error.Message);
        Assert.Equal(10, _engine.CommandSerialNumber);
    }

    [Fact]
    public void A_replay_runs_up_to_the_first_misplaced_command()
    {
        // The packet starts at 10, so its fourth command should bear number 13 but bears 14.
        // Number 10 is skipped as already run, 11 and 12 are executed and keep their effect, which
        // leaves a total of 2.
        var error = Assert.Throws<SharedLogicException>(() => _engine.ApplyCommands([Add(10), Add(11), Add(12), Add(14)]));

        Assert.Equal(SharedLogicExceptionType.WRONG_COMMANDS_ORDER, error.ExceptionType);
        Assert.Equal("Wrong commands order. Commands in packet: 4 'for loop' index: 13 actual serial number: 14", error.Message);
        Assert.Equal((12, 2), (_engine.CommandSerialNumber, _counter.Total));
    }

    [Fact]
    public void Commands_that_fail_use_up_their_numbers_and_unreadable_ones_do_not()
    {
        // An ordinary exception arrives wrapped in a TargetInvocationException, a
        // ResponseException as it is. Both commands use up their number, and so does 13, which is
        // readable but has no method. Number 14 cannot be decoded, so the count stays at 13.
        var wrapped = Assert.Throws<TargetInvocationException>(() => _engine.Process<object>(Numbered(11, new CounterModule_Fail())));
        Assert.Throws<ResponseException>(() => _engine.Process<object>(Numbered(12, new CounterModule_Fail { withCode = true })));
        var unknown = Assert.Throws<InvalidOperationException>(() => _engine.Process<object>(Numbered(13, new CounterModule_Retired())));
        Assert.Throws<RecordFormatException>(() => _engine.Process<object>(new Command { SerialNumber = 14, SerializedCommandData = [1] }));

        int id = CommandCode.CodeByName(nameof(CounterModule_Retired));
        Assert.IsType<IOException>(wrapped.InnerException);
        Assert.Equal($$"""Wrong command id. dump={"CommandId":{{id}},"DebugInfo":null,"CommandData":"kA=="}""", unknown.Message);
        Assert.Equal((13, false), (_engine.CommandSerialNumber, _engine.IsCommandRunning));
    }

    [Fact]
    public void A_stored_profile_comes_back_with_its_states_and_with_entries_of_no_module()
    {
        // No module has this name, since only the subclass is created. The byte C1 is not valid
        // MessagePack, so the entry must be carried along without being read.
        _profile.ModulesDict!.Add(nameof(CounterModule), [0xC1]);
        _engine.Process<int>(Add(11));
        byte[] stored = _engine.SerializedState;

        var restored = EngineOn(RecordSerializer.Deserialize<UserProfile>(stored)!);

        Assert.Equal((1, TestPlayer.Id), (restored.GetModule<CounterModule>().Total, restored.PlayerId));
        Assert.Equal(stored, restored.SerializedState);
    }

    [Fact]
    public void The_hash_leaves_out_who_and_when_but_not_what_or_in_which_order()
    {
        int hash = _engine.GetStateControlHash();

        // The other profile lacks the player id, the command number and the logic version, and
        // still has the same hash.
        Assert.Equal(hash, EngineOn(new UserProfile()).GetStateControlHash());
        Assert.NotEqual(hash, EngineOn(new UserProfile { Version = 1 }).GetStateControlHash());
        // The same states in reverse order must give another hash, so the order of the dictionary
        // is part of what is hashed.
        Assert.NotEqual(hash, EngineOn(new UserProfile { ModulesDict = new(_profile.ModulesDict!.Reverse()) }).GetStateControlHash());
        _engine.Process<int>(Add(11));
        Assert.NotEqual(hash, _engine.GetStateControlHash());
    }

    [Fact]
    public void The_hash_leaves_the_profile_as_it_was_even_when_it_fails()
    {
        // Makes serializing the counter throw in the middle of the hash. The three values compared
        // afterwards are those the hash leaves out; if they are blanked for it, they must be
        // restored on failure too.
        _counter.Unwritable = true;

        Assert.Throws<IOException>(() => _engine.GetStateControlHash());

        Assert.Equal((TestPlayer.Id, 10, 7u), (_engine.PlayerId, _engine.CommandSerialNumber, _engine.SharedLogicVersion));
    }

    [Fact]
    public void Commands_and_states_can_be_dumped_for_a_log()
    {
        const string line = """
            "S.CounterModule_Add" : {"amount":1,"factor":1}
            """;
        _engine.Process<int>(Add(11));

        var dump = JsonElement.Parse(_engine.StateInJson());

        // The dump expects \r\n on every platform. It lists commands without running them, so the
        // old numbers 1 and 2 do no harm.
        Assert.Equal($"{{\r\n{line},\r\n{line}\r\n}}", _engine.CommandsInJson([Add(1), Add(2)]));
        Assert.Equal(11, dump.GetProperty("header").GetProperty("CommandSerialNumber").GetInt32());
        Assert.Equal(1, dump.GetProperty("modules").GetProperty(nameof(ConcreteCounterModule)).GetProperty("Total").GetInt32());
    }

    [Fact]
    public void The_engine_runs_on_the_readable_form_too()
    {
        // Has to be set before a command is made, because Numbered packs with the current
        // serializer of the engine.
        _engine.Serializer = new TextJsonSerializer();

        _engine.Process<int>(Add(11));

        var states = JsonElement.Parse(_engine.SerializedState).GetProperty("ModulesDict");
        Assert.Equal(1, states.GetProperty(nameof(ConcreteCounterModule)).GetProperty("Total").GetInt32());
    }

    private static SharedLogicDefault<ProbeTables> EngineOn(UserProfile profile, IFeature? feature = null) =>
        new(profile, new ProbeTables(), new TestClock(), feature);

    private Command Add(int serial) => Numbered(serial, new CounterModule_Add { amount = 1 });

    /// <summary>
    /// The timestamp follows from the number, so 11 gives 11,000 and a test can tell which
    /// command's time is in force.
    /// </summary>
    private Command Numbered<T>(int serial, T arguments) where T : class => new()
    {
        SerialNumber = serial,
        Timestamp = serial * 1000,
        SerializedCommandData = CommandContainer.Pack(arguments, _engine.Serializer),
    };
}
