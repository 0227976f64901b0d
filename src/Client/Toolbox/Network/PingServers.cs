/*
 * Starts one asynchronous measurement per configured server, polls for the combined result in
 * OnUpdate, then stores the times and chooses a server. TryPing begins a run and enables the
 * component; Finish ends it and disables the component again, so updates are spent only while
 * something is pending. A run that yields nothing in time is abandoned and replaced. The times and
 * the choice of the last finished run stay valid while a new one is under way.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Threading.Tasks;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.ClientConfig;
using MorvelLib.UI;
using BackgroundTask = System.Threading.Tasks.Task;

namespace Brakmoor.Client.Toolbox;

/// <summary>Measures how long a TCP connection to each room server's host takes, and chooses the fastest.</summary>
public sealed class PingServers : Component
{
    /// <summary>
    /// BudgetMs is also the result of a host that did not give all samples, so in the ranking such
    /// a host comes after measured ones and before one with NoAddress.
    /// </summary>
    public const int NotMeasured = 1000, BudgetMs = 5000, NoAddress = int.MaxValue;

    private const float TimeoutSeconds = 10;
    private const int Samples = 3, PauseMs = 50, WebPort = 80;

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly Gui _gui = null!;
    [Dependency] private readonly ILocalization _localization = null!;

    // Only the main thread touches it: a measurement returns its results, and an abandoned one is never read.
    private readonly OrderedDictionary<PhotonServerDescription, int> _pingTime = [];

    private Task<int[]>? _measurement;
    /// <summary>
    /// The servers of the current run, in the order of the task's results, which Finish relies on
    /// to pair them.
    /// </summary>
    private PhotonServerDescription[] _measured = [];
    private CancellationTokenSource? _cancellation;
    private PhotonServerDescription? _chosen;
    private GenericMessageBoxScreen? _connectionProblemMessageBox;
    private float _runningTime;

    /// <summary>The chosen server: the first one until a measurement has finished.</summary>
    public static PhotonServerDescription? PhotonServerDescription => Instance?._chosen;

    public static int CurrentPing => Instance is { _chosen: { } server } ping ? ping.GetServerResponseTime(server) : NotMeasured;

    /// <summary>The port to connect to. By default the services' HTTP port, since the room port speaks UDP.</summary>
    public int? Port { get; init; }

    public bool IsResultsReady { get; private set; }

    /// <summary>Of servers with equal times, the first. Null before a measurement has finished.</summary>
    public PhotonServerDescription? GetFastestServer => _pingTime.OrderBy(result => result.Value).FirstOrDefault().Key;

    private static PingServers? Instance => OnlyInstance<PingServers>.Value;

    public int GetServerResponseTime(PhotonServerDescription server) => _pingTime.GetValueOrDefault(server, NotMeasured);

    /// <summary>Starts a measurement, unless one is running.</summary>
    public void TryPing()
    {
        // The field is cleared by StopMeasuring, so calls during a run leave it undisturbed.
        if (_measurement != null)
            return;

        IsEnabled = true;
        IsResultsReady = false;
        _runningTime = 0;
        _measured = [.. _config.PhotonServers];
        _cancellation = new CancellationTokenSource();
        // An explicit port wins, then that of the services' address (8080 for a root on port
        // 8080), then 80.
        int port = Port ?? (ServicesConnection.Current is { } services ? new Uri(services.Address.Root).Port : WebPort);
        _measurement = BackgroundTask.WhenAll(_measured.Select(server => TcpPing(server.Uri, port, _cancellation.Token)));
    }

    /// <summary>
    /// The field keeps a second box from opening until Retry has cleared it.
    /// </summary>
    public void ShowConnectionProblem() => _connectionProblemMessageBox ??= GenericMessageBoxScreen.ShowError(new GenericMessageBoxDef
    {
        Caption = _localization.Get("SystemConnectionProblemCaption"),
        Description = _localization.Get("SystemConnectionProblemDescription") + "\n Unable to ping photon servers",
        ButtonALabel = _localization.Get("SystemConnectionProblemRetry"),
        ButtonAAction = Retry,
    });

    protected override void OnStart()
    {
        this.Inject();
        // The list must not be empty, or this throws before anything is measured.
        _chosen = _config.PhotonServers[0];
        TryPing();
        OnlyInstance<PingServers>.Value = this;
    }

    protected override void OnUpdate()
    {
        _runningTime += Clock.Delta;
        // Checking for success first keeps Result from blocking or throwing; a faulted run falls
        // through to the time-out.
        if (_measurement is { IsCompletedSuccessfully: true, Result: var times })
        {
            Finish(times);
        }
        else if (_runningTime > TimeoutSeconds)
        {
            // TryPing would return at once if the old task were still set.
            StopMeasuring();
            TryPing();
        }
    }

    protected override void OnDestroyed() => StopMeasuring();

    /// <summary>Returns the mean of three connections, in milliseconds. Failed attempts are repeated until the budget is used up.</summary>
    private static async Task<int> TcpPing(string host, int port, CancellationToken abandoned)
    {
        // Each host has its own budget, which also ends early when the run is abandoned.
        using var budget = CancellationTokenSource.CreateLinkedTokenSource(abandoned);
        using var pause = new PeriodicTimer(TimeSpan.FromMilliseconds(PauseMs));
        budget.CancelAfter(BudgetMs);
        List<int> times = [];
        while (times.Count < Samples && !budget.IsCancellationRequested)
        {
            try
            {
                // The name is resolved again for each sample, but before the clock starts, so only
                // the connection is timed.
                if (await Dns.GetHostAddressesAsync(host, budget.Token).ConfigureAwait(false) is not [var address, ..])
                    return NoAddress;

                using var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
                long start = Stopwatch.GetTimestamp();
                await socket.ConnectAsync(address, port, budget.Token).ConfigureAwait(false);
                times.Add((int)Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            catch (Exception exception) when (exception is SocketException or OperationCanceledException or ArgumentException)
            {
                // The attempt does not count.
            }

            // Ticks are 50 ms apart, so an attempt that took longer is followed by the next
            // without a further pause. The budget's token is not passed, since its cancellation
            // would throw here, outside the try.
            await pause.WaitForNextTickAsync(CancellationToken.None).ConfigureAwait(false);
        }

        // Times of 30, 41 and 34 give 105 / 3 = 35; with only two of them the result is 5000.
        return times.Count == Samples ? times.Sum() / Samples : BudgetMs;
    }

    private void Finish(int[] times)
    {
        StopMeasuring();
        foreach (var (server, time) in _measured.Zip(times))
            _pingTime[server] = time;
        // The sort is stable and the dictionary keeps insertion order: in a first run, 40, 25 and
        // 25 choose the second server.
        _chosen = GetFastestServer;
        IsResultsReady = true;
        IsEnabled = false;
        EngineLog.Info(JsonSerializer.Serialize(_pingTime.Select(result => new { result.Key.Name, Time = result.Value })));
    }

    private void StopMeasuring()
    {
        // Cancelling does not wait: attempts still running end by themselves, and their results
        // are dropped with the task.
        _cancellation?.Cancel();
        _cancellation = null;
        _measurement = null;
    }

    private void Retry()
    {
        if (_connectionProblemMessageBox != null)
            _gui.Close(_connectionProblemMessageBox);
        // Cleared so that a later problem can show a box again. If a run is already active,
        // TryPing leaves it as it is.
        _connectionProblemMessageBox = null;
        TryPing();
    }
}
