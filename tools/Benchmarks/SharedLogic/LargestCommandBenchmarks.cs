using System.Diagnostics;
using System.Reflection;
using BenchmarkDotNet.Attributes;
using Brakmoor.Shared.Serialization;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Benchmarks.SharedLogic;

/// <summary>
/// Runs every command with the largest arguments that the backend accepts, and compares it with an ordinary upgrade. A client may send
/// two thousand commands at once, so none may take more than 2 ms. Only the recycler may take 100 ms, for twelve thousand items.
/// </summary>
[WarmupCount(1), IterationCount(3), InvocationCount(1, 1)]
public class LargestCommandBenchmarks
{
    private const int ListedCount = 5, RunCount = 5;

    /// <summary>So many of everything nearly fill the largest profile that the backend stores.</summary>
    private const int Copies = 120;

    private static readonly long Now = new DateTime(2026, 3, 10).Ticks;

    private readonly Definitions _tables = DefinitionsLoader.LoadShipped();
    private SharedLogicCore _owner = null!;
    private byte[] _profile = [];
    private LargestArguments _arguments = null!;

    [GlobalSetup]
    public void Prepare()
    {
        _owner = Collector.Create(Guid.Empty, _tables, Copies);
        _profile = _owner.SerializedState;
        _arguments = new LargestArguments(_owner, _tables);
    }

    [Benchmark]
    public void AllCommands()
    {
        double usual = Measure(new UpgradeModule_UpgradeItem { ownedId = _owner.GetModule<VehicleModule>().OwnedVehiclesCopy[0].Id });
        var slowest = _arguments.FillAllCommands()
            .Select(command => (command.GetType().Name, Milliseconds: Measure(command)))
            .OrderByDescending(line => line.Milliseconds)
            .Take(ListedCount)
            .Select(line => $"{line.Name} {line.Milliseconds:0.0} ms ({line.Milliseconds / usual:0} x)");
        Figures.Note($"profile of {_profile.Length >> 10} kB: {string.Join(", ", slowest)}");
    }

    private static void Run(SharedLogicCore engine, object arguments)
    {
        var container = new CommandContainer
        {
            CommandId = CommandCode.CodeByName(arguments.GetType().Name),
            CommandData = RecordSerializer.Serialize(arguments.GetType(), arguments),
        };
        try
        {
            engine.Process<object>(new Command
            {
                SerialNumber = engine.CommandSerialNumber + 1,
                Timestamp = Now,
                SerializedCommandData = RecordSerializer.Serialize(container),
            });
        }
        catch (TargetInvocationException)
        {
            // A refusal has its cost too.
        }
    }

    /// <summary>Returns the shortest time, in milliseconds.</summary>
    private double Measure(object arguments) => Enumerable.Range(0, RunCount).Min(_ =>
    {
        var engine = new SharedLogicCore(RecordSerializer.Deserialize<UserProfile>(_profile)!, _tables, TimeProvider.System);
        long start = Stopwatch.GetTimestamp();
        Run(engine, arguments);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    });
}
