/*
 * Keeps notifications by id in memory and mirrors them in a file. Post and the cancelling methods
 * only change the dictionary and mark it; the late update writes it, so many changes in one frame
 * cost one write. A check every ten seconds raises Received for a due entry. Delivery does not
 * remove an entry: that is left to Cancel and CancelAll.
 */
using System.Text.Json;
using Brakmoor.Client.Features;

namespace Brakmoor.Client.App;

/// <summary>
/// Stands in for local notifications, which desktops have no common way to show while the game is closed. It keeps the schedule in the
/// data folder and counts an overdue entry as delivered. Nothing is shown, and nothing is installed in the system.
/// </summary>
public sealed class DesktopNotifications : Component, ILocalNotifications
{
    public const string FileName = "reminders.json";

    private const string PermissionKey = "reminders_allowed";
    private const float CheckSeconds = 10;

    [Dependency] private readonly TimeProvider _Time = null!;

    private Dictionary<int, LocalNotification> _schedule = [];
    private int _lastId;
    private bool _hasChanged;

    public event Action<int>? Received;

    public int? OpeningId => null;

    public NotificationPermission Permission { get; private set; } = NotificationPermission.NotRequested;

    public IReadOnlyCollection<LocalNotification> Scheduled => _schedule.Values;

    private string? FilePath => World.Application.DataFolder is { } folder ? System.IO.Path.Combine(folder, FileName) : null;

    public void RegisterChannel(NotificationChannel channel) { }

    public int Post(LocalNotification notification)
    {
        _schedule[++_lastId] = notification;
        _hasChanged = true;
        return _lastId;
    }

    /// <summary>
    /// For an unknown or cancelled id the time is null, and the comparison is then false. An entry
    /// due at this very moment counts as delivered.
    /// </summary>
    public bool IsDelivered(int id) => _schedule.GetValueOrDefault(id)?.FireTime <= _Time.GetLocalNow().DateTime;

    /// <summary>
    /// Keeps a mark that an earlier change has set, even if this id is not found.
    /// </summary>
    public void Cancel(int id) => _hasChanged |= _schedule.Remove(id);

    public void CancelAll()
    {
        _schedule.Clear();
        _hasChanged = true;
    }

    /// <summary>
    /// Granted at once, as there is nobody to ask. OnCreated finds the key in the next run.
    /// </summary>
    public void RequestPermission()
    {
        Permission = NotificationPermission.Allowed;
        World.Preferences.Set(PermissionKey, 1);
    }

    protected override void OnCreated()
    {
        this.Inject();
        Read();
        if (World.Preferences.Has(PermissionKey))
            Permission = NotificationPermission.Allowed;
        CallLater(CheckSeconds, DeliverDue, interval: CheckSeconds);
    }

    protected override void OnLateUpdate() => Write();

    /// <summary>
    /// Catches changes made after the last late update.
    /// </summary>
    protected override void OnDestroyed() => Write();

    /// <summary>
    /// Raises one entry per check at most, so three that are due together need three checks, with
    /// the listener removing each. Without a listener they wait.
    /// </summary>
    private void DeliverDue()
    {
        foreach (int id in _schedule.Keys)
        {
            if (Received == null || !IsDelivered(id))
                continue;

            // The listener changes the schedule; any other due entry is found by the next check.
            Received(id);
            return;
        }
    }

    private void Read()
    {
        try
        {
            if (File.Exists(FilePath))
                _schedule = JsonSerializer.Deserialize<Dictionary<int, LocalNotification>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception exception) when (exception is JsonException || WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The reminders of the last run cannot be read: {exception.Message}");
        }
    }

    private void Write()
    {
        if (!_hasChanged || FilePath is not { } path)
            return;

        // Cleared before the write, so a failure gives one warning and not one in each frame. The
        // next change writes the whole schedule again.
        _hasChanged = false;
        try
        {
            WholeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(_schedule), isPrecious: false);
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Warning($"The reminders cannot be saved: {exception.Message}");
        }
    }
}
