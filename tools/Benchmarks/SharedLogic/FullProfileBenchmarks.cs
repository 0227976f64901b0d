/*
 * Compares loading a new profile, loading that of a player who owns everything, and loading the
 * latter, applying 100 commands and hashing the result. The constructor prepares the full profile
 * and the packed commands, so neither is measured. `_owner` only supplies the state, the vehicles
 * and the serializer.
 */
using BenchmarkDotNet.Attributes;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Benchmarks.SharedLogic;

/// <summary>What the backend does for each batch of a player who owns everything: loading may take 50 ms, 100 commands 20 ms.</summary>
public class FullProfileBenchmarks
{
    private const int BatchSize = 100;

    private readonly Definitions _tables = DefinitionsLoader.LoadShipped();
    private readonly SharedLogicCore _owner;
    private readonly byte[] _fullProfile;
    private readonly List<Command> _batch = [];

    public FullProfileBenchmarks()
    {
        _owner = Collector.Create(Guid.Empty, _tables);
        _fullProfile = _owner.SerializedState;

        // Each round adds ten commands for the next vehicle, so rounds 0 to 9 give exactly 100 and
        // need ten owned vehicles.
        for (int round = 0; _batch.Count < BatchSize; round++)
        {
            foreach (dynamic command in Collector.MixedCommands(_owner.GetModule<VehicleModule>().OwnedVehiclesCopy[round], _tables))
                Add(command);
        }
    }

    [Benchmark(Baseline = true)]
    public SharedLogicCore LoadNewProfile() => new(new DefaultStateFactory().MakeDefaultState(Guid.Empty), _tables, TimeProvider.System);

    [Benchmark]
    public SharedLogicCore LoadFullProfile() =>
        new(_owner.Serializer.Deserialize<UserProfile>(_fullProfile)!, _tables, TimeProvider.System);

    [Benchmark]
    public int LoadReplayAndHash()
    {
        // Every invocation loads its own engine, because the commands change the state and their
        // serial numbers start at 1 again.
        var engine = LoadFullProfile();
        engine.ApplyCommands(_batch);
        return engine.GetStateControlHash();
    }

    /// <summary>
    /// The call through `dynamic` makes `TArguments` the actual type of the command, which `Pack`
    /// needs.
    /// </summary>
    private void Add<TArguments>(TArguments arguments) where TArguments : class => _batch.Add(new Command
    {
        // Serial number and time both follow from the commands already in the batch: the first
        // gets 1 and midnight, the hundredth gets 100 and 01:39.
        SerialNumber = _batch.Count + 1,
        Timestamp = new DateTime(2026, 3, 10).AddMinutes(_batch.Count).Ticks,
        SerializedCommandData = CommandContainer.Pack(arguments, _owner.Serializer),
    });
}
