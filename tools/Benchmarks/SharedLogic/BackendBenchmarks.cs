/*
 * Measures how the backend processes batches of commands, once by direct calls on one thread and
 * once over HTTP from fifty clients at the same time. The services start once for all iterations.
 * Before each iteration `Prepare` makes new players, imports their saves, logs them in and packs
 * their batches, and afterwards the clients are disposed. The attribute on the class allows a
 * single invocation for each iteration, so every batch is sent just once.
 */
using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Brakmoor.Services.Http;
using Brakmoor.Testing;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Benchmarks.SharedLogic;

/// <summary>Batches of ten commands from players who own everything. One may cost the backend 3 ms of processor time.</summary>
[WarmupCount(5), IterationCount(5), InvocationCount(1, 1)]
public class BackendBenchmarks
{
    /// <summary>
    /// 500 batches for 50 clients make ten for each client. Both benchmarks divide by `BatchCount`,
    /// so it has to be the number of batches that are really sent.
    /// </summary>
    private const int BatchCount = 500, ClientCount = 50;

    private readonly Definitions _tables = DefinitionsLoader.LoadShipped();
    private RunningServices _services = null!;
    private List<(BackendClient Client, byte[][] Batches)> _players = [];

    [GlobalSetup]
    public void StartServices() => _services = new RunningServices(TimeProvider.System).Start();

    [GlobalCleanup]
    public void StopServices() => _services.Dispose();

    // The games' share of the work is done here, outside the measurement.
    [IterationSetup]
    public void PrepareBatches() => _players = [.. Enumerable.Range(0, ClientCount).Select(_ => Prepare())];

    [IterationCleanup]
    public void CloseClients() => _players.ForEach(player => player.Client.Dispose());

    /// <summary>Without HTTP. The mean includes the wait for the disk; the figure does not.</summary>
    [Benchmark(OperationsPerInvoke = BatchCount)]
    public void OneBatch()
    {
        // This counts the processor time of the whole process, on all threads, so work that the
        // services do in the background is included. 1500 ms for the 500 batches would be noted as
        // 3.00 ms.
        var before = Environment.CpuUsage.TotalTime;
        foreach (var (client, batches) in _players)
        {
            foreach (byte[] batch in batches)
                RequireOk(_services.Host.Backend.Call(new HttpCall("", batch, client.AccountKey)).GetAwaiter().GetResult().Body!);
        }

        Figures.Note($"{(Environment.CpuUsage.TotalTime - before).TotalMilliseconds / BatchCount:0.00} ms of processor time");
    }

    [Benchmark(OperationsPerInvoke = BatchCount)]
    public void FiftyClients()
    {
        // One thread for each client: the batches of one player go out in their order, each after
        // the reply to the one before, while the players overlap.
        var threads = _players.ConvertAll(player => new Thread(() =>
        {
            foreach (byte[] batch in player.Batches)
                RequireOk(player.Client.Post($"api/{BackendMethods.ProcessCommandsBatch}", batch).Body);
        }));

        var watch = Stopwatch.StartNew();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Figures.Note($"{BatchCount / watch.Elapsed.TotalSeconds:0} batches a second");
    }

    /// <summary>
    /// A refused batch would otherwise be timed as if its commands had been carried out.
    /// </summary>
    private static void RequireOk(byte[] reply)
    {
        if (BackendClient.Unpack(reply).Header is { ResponseCode: not ResponseCode.OK } refusal)
            throw new InvalidOperationException($"{refusal.ResponseCode}: {refusal.DebugInfo}");
    }

    private (BackendClient, byte[][]) Prepare()
    {
        var client = new BackendClient(_services.Address) { PlayerId = Guid.NewGuid() };
        _services.Host.Backend.ImportSave(client.AccountKey!, Collector.Create(client.PlayerId, _tables).SerializedState, []);
        client.LogIn();

        // Each batch is built around a vehicle of its own, so the shipped tables need at least ten
        // vehicles. With fewer, fewer batches would be sent than the figures are divided by.
        var vehicles = client.Rules.GetModule<VehicleModule>().OwnedVehiclesCopy.Take(BatchCount / ClientCount).ToList();
        return (client, [.. vehicles.Select(vehicle => PackMixedBatch(client, vehicle))]);
    }

    private byte[] PackMixedBatch(BackendClient client, VehicleState vehicle)
    {
        // Whatever is still unsent from the batch before must go, or this one would hold more than
        // its ten commands.
        client.Unsent.Clear();
        // With `dynamic`, `Run` is bound to the actual type of each command instead of `object`.
        foreach (dynamic command in Collector.MixedCommands(vehicle, _tables))
            client.Run(command);
        return client.PackBatch();
    }
}
