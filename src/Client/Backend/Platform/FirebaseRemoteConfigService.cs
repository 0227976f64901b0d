/*
 * Downloads the remote values and stores them, while the values in use are read from that store
 * just once. Load starts the wait for the platform and then the fetch; the caller watches
 * CanFinishWaiting and calls FinishWaiting, which copies the stored values into _Values. A fetch
 * that ends later changes only the store, so values do not shift during a run. Until
 * FinishWaiting, and for keys without a remote value, the getters return the defaults.
 */
using System.Globalization;
using System.Text.Json;
using Brakmoor.Client.Backend;

namespace Common.Core.Features.FirebaseIntegration;

/// <summary>
/// Serves the remote values of the services' values.json. They are fixed at start-up; later ones apply from the next start.
/// </summary>
public sealed class FirebaseRemoteConfigService : ILoadableService
{
    public const float MaxWaitSeconds = 3;
    public const string ExperimentKeyPrefix = "exp_";

    [Dependency] private readonly FirebaseService _FirebaseService = null!;
    [Dependency] private readonly UnsafeDataStorageService _UnsafeDataStorageService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _World = null!;

    private readonly HashSet<string> _ExposedExperiments = [];
    private Dictionary<string, string> _Values = [];
    private double _LoadTime;
    private bool _Initialized, _FetchFinished;
    private string _lastFetchStatus = "Pending";

    /// <summary>A key without a default is never read from the remote values.</summary>
    public IReadOnlyDictionary<string, object> Defaults { get; init; } = FirebaseRemoteConfigDefaults.Values;

    public bool IsReady { get; private set; }

    /// <summary>
    /// Waiting ends when the fetch has succeeded or failed, when the platform has failed, or 3
    /// seconds after Load: loaded at 10.0, it is true from 13.0 at the latest.
    /// </summary>
    public bool CanFinishWaiting => _FetchFinished || _FirebaseService.IsFailed || _World.Clock.RealNow - _LoadTime >= MaxWaitSeconds;

    /// <summary>
    /// The suffix keeps the values of different connections apart in the store.
    /// </summary>
    private static string ActivatedValuesKey => "RemoteValues" + ServicesConnection.CurrentSuffix;

    public void Load()
    {
        _LoadTime = _World.Clock.RealNow;
        _FirebaseService.WhenReady(LoadConfig);
    }

    /// <summary>Fixes the values for the rest of the run.</summary>
    public void FinishWaiting()
    {
        if (IsReady)
            return;

        // Set even when the defaults are used, so a platform that answers late cannot change the
        // values of this run.
        IsReady = true;
        if (!_Initialized)
        {
            EngineLog.Info("Firebase Remote Config not initialized in time, using in-app defaults");
            return;
        }

        // These are the fetched values if the fetch has succeeded by now, and otherwise those
        // stored by an earlier run.
        _Values = LoadActivatedValues();
        EngineLog.Info(
            $"Firebase Remote Config ready: {_Values.Count} remote values, fetch {(_FetchFinished ? "finished" : "pending")}, "
            + $"last fetch status {_lastFetchStatus}");
    }

    public bool GetBool(string key) => GetValue<bool>(key);

    public long GetLong(string key) => GetValue<long>(key);

    public double GetDouble(string key) => GetValue<double>(key);

    public string? GetString(string key) => GetValue<string>(key);

    /// <summary>Returns null if the player is in no variant. The first time that they are in one is signalled.</summary>
    public string? GetExperimentVariant(string experimentId)
    {
        // Experiment "shop" is read from the key "exp_shop", which needs an entry in Defaults like
        // any other key. Without one, an error is logged and the result is null.
        if (GetString(ExperimentKeyPrefix + experimentId) is not { Length: > 0 } variant)
            return null;

        if (_ExposedExperiments.Add(experimentId))
            _SignalBus.FireSignal(new ExperimentExposedSignal(experimentId, variant));

        return variant;
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike on every device, whatever its decimal separator.
    /// </summary>
    private static T ConvertTo<T>(object value) => (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);

    private Dictionary<string, string> LoadActivatedValues() =>
        _UnsafeDataStorageService.LoadData<Dictionary<string, string>>(ActivatedValuesKey) ?? [];

    private void LoadConfig()
    {
        _Initialized = true;
        _FirebaseService.Fetch("values.json", OnFetched);
    }

    private void OnFetched(WebCall download)
    {
        // Set before the outcome is known, so that a failed fetch ends the waiting too.
        _FetchFinished = true;
        try
        {
            // A failed download is thrown as an IOException to share the handling of unreadable
            // JSON; the stored values then stay as they were.
            bool activated = Activate(download.IsOk ? download.Body : throw new IOException(download.Problem));
            _lastFetchStatus = "Success";
            string delay = IsReady ? ", used from the next launch" : "";
            EngineLog.Info($"Firebase Remote Config fetched, new values activated: {activated}{delay}");
        }
        catch (Exception exception) when (exception is JsonException or IOException)
        {
            _lastFetchStatus = "Failure";
            EngineLog.Warning("Firebase Remote Config fetch failed: " + exception.Message);
        }
    }

    /// <summary>Returns false if the values are those that are already stored.</summary>
    private bool Activate(byte[] json)
    {
        // Values are kept as text: 25 becomes "25" and true becomes "True", which GetValue
        // converts back to the type asked for.
        var fetched = (JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json) ?? [])
            .ToDictionary(entry => entry.Key, entry => entry.Value.ToString());
        if (fetched.SequenceEqual(LoadActivatedValues()))
            return false;

        // Replaces the whole set rather than merging, so a key removed from the server returns to
        // its default.
        _UnsafeDataStorageService.SaveData(ActivatedValuesKey, fetched);
        return true;
    }

    private T? GetValue<T>(string key)
    {
        if (!Defaults.TryGetValue(key, out object? defaultValue))
        {
            EngineLog.Error($"Firebase Remote Config key {key} has no default in FirebaseRemoteConfigDefaults");
            return default;
        }

        if (_Values.GetValueOrDefault(key) is not { } text)
            return ConvertTo<T>(defaultValue);

        try
        {
            // Text that does not fit the type falls back to the default: for perf_sample_pct,
            // "12.5" read as a long logs an error and gives 100.
            return ConvertTo<T>(text);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            EngineLog.Error($"Firebase Remote Config key {key}: can't read '{text}' as {typeof(T).Name}: {exception.Message}");
            return ConvertTo<T>(defaultValue);
        }
    }
}
