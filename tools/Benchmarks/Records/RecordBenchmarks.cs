/*
 * Both benchmarks turn the same vehicle into bytes and back into a new object. `Generated` does it
 * with the MessagePack package and is the baseline, `Ours` does it with `RecordSerializer`, so the
 * ratio between them is the figure to watch. The nested classes carry the attributes of both
 * serializers, and the alias `Package` tells the two sets apart.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Shared.Serialization;
using Package = MessagePack;

namespace Brakmoor.Benchmarks.Records;

/// <summary>Writing and reading a record may cost 1.2 times as much as the MessagePack package's generated formatter.</summary>
public class RecordBenchmarks
{
    private readonly Vehicle _vehicle = new()
    {
        Id = "vehicle_1042",
        Level = 17,
        Health = 12_500,
        BoughtAt = 639_000_000_000_000_000,
        IsInDeck = true,
        Team = 1,
        Slots = [.. Enumerable.Range(0, 4).Select(index => new Slot { Index = (byte)index, WeaponId = $"weapon_{index}", Damage = 300 })],
    };

    [Benchmark(Baseline = true)]
    public Vehicle Generated() => Package.MessagePackSerializer.Deserialize<Vehicle>(Package.MessagePackSerializer.Serialize(_vehicle));

    [Benchmark]
    public Vehicle? Ours() => RecordSerializer.Deserialize<Vehicle>(RecordSerializer.Serialize(_vehicle));

    [Record, Package.MessagePackObject]
    public sealed class Vehicle
    {
        /// <summary>
        /// A new property needs a number in both attributes, one that no other property of its
        /// class uses, or the two benchmarks would no longer carry the same data.
        /// </summary>
        [Key(0), Package.Key(0)] public string? Id { get; set; }
        [Key(1), Package.Key(1)] public int Level { get; set; }
        [Key(2), Package.Key(2)] public float Health { get; set; }
        [Key(3), Package.Key(3)] public long BoughtAt { get; set; }
        [Key(4), Package.Key(4)] public bool IsInDeck { get; set; }
        [Key(5), Package.Key(5)] public byte? Team { get; set; }
        [Key(6), Package.Key(6)] public List<Slot>? Slots { get; set; }
    }

    [Record, Package.MessagePackObject]
    public sealed class Slot
    {
        [Key(0), Package.Key(0)] public byte Index { get; set; }
        [Key(1), Package.Key(1)] public string? WeaponId { get; set; }
        [Key(2), Package.Key(2)] public int Damage { get; set; }
    }
}
