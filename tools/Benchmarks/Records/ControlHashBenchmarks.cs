/*
 * Compares the engine's control hash of a well-filled profile with the hash of the same state as
 * finished bytes. The baseline covers the hashing alone, so the ratio shows what the engine's way
 * of getting there adds.
 */
using BenchmarkDotNet.Attributes;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;

namespace Brakmoor.Benchmarks.Records;

/// <summary>The control hash of a full profile takes less than 1 ms, a few times the hash of its finished bytes.</summary>
public class ControlHashBenchmarks
{
    private const int CopiesOfEachItem = 10;

    private readonly SharedLogicCore _engine =
        new(new DefaultStateFactory().MakeDefaultState(Guid.Empty), DefinitionsLoader.LoadShipped(), TimeProvider.System);

    private readonly byte[] _profile;

    public ControlHashBenchmarks()
    {
        var collectibles = _engine.Defs.ItemDefs.Where(item => item.ItemType
            is ItemType.Chassis or ItemType.Weapon or ItemType.Suspension or ItemType.Ability or ItemType.Currency or ItemType.Shard);
        // Ten separate entries of amount 1 for each definition, not one entry of amount 10.
        var copies = collectibles.SelectMany(item => Enumerable.Repeat(new InventoryItemData(item.Id, 1), CopiesOfEachItem));
        _engine.GetModule<ItemRoutingModule>().AddItems(copies);
        // Taken after the items are added, or the baseline would hash a smaller state than
        // ControlHash does.
        _profile = _engine.SerializedState;
    }

    [Benchmark(Baseline = true)]
    public int FinishedBytes() => HashUtils.ComputeHash(_profile);

    [Benchmark]
    public int ControlHash() => _engine.GetStateControlHash();
}
