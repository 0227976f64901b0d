using BenchmarkDotNet.Attributes;
using Brakmoor.Shared.Serialization;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Benchmarks.Records;

/// <summary>A command is read, found and called in less than 2 µs, little more than reading its two records takes.</summary>
public class CommandBenchmarks
{
    private readonly SharedLogicCore _engine =
        new(new DefaultStateFactory().MakeDefaultState(Guid.Empty), DefinitionsLoader.LoadShipped(), TimeProvider.System);

    private readonly Command _command = new();

    // A command whose method does next to nothing.
    public CommandBenchmarks() => _command.SerializedCommandData =
        CommandContainer.Pack(new AccountInfoModule_ApplicationVersionInfoViewed { version = "1.25" }, _engine.Serializer);

    [Benchmark(Baseline = true)]
    public object? ReadOnly()
    {
        var envelope = RecordSerializer.Deserialize<CommandContainer>(_command.SerializedCommandData);
        return RecordSerializer.Deserialize<AccountInfoModule_ApplicationVersionInfoViewed>(envelope?.CommandData);
    }

    [Benchmark]
    public object? Process()
    {
        _command.SerialNumber++;
        return _engine.Process<object>(_command);
    }
}
