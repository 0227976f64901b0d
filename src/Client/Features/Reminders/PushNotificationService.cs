using Brakmoor.Client.Backend;

namespace Brakmoor.Client.Features;

/// <summary>Schedules the reminders that call the player back, keeps them out of the night, and remembers their ids.</summary>
public abstract class PushNotificationService
{
    public const string SavedDataName = "PushNotificationsSavedData";

    private const int FirstDayHour = 10, LastDayHour = 22;

    private static readonly TimeSpan Grace = TimeSpan.FromMinutes(10);
    private static readonly int[] RepeatDays = [1, 3, 7];

    [Dependency] protected readonly Container _Container = null!;
    [Dependency] protected readonly UnsafeDataStorageService _UnsafeDataStorageService = null!;
    [Dependency] protected readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] protected readonly TimeProvider _Time = null!;

    private bool _isSavePending;

    protected PushNotificationsSavedData SavedData =>
        field ??= _UnsafeDataStorageService.LoadData<PushNotificationsSavedData>(SavedDataName) ?? new();

    // Not the world's generator: the draws depend on the time of day, and would make battles unrepeatable.
    private RandomSource Random => field ??= new RandomSource(_Time.GetTimestamp());

    /// <summary>Returns the ids: one, or with <paramref name="repeat"/> four, since it is repeated after 1, 3 and 7 days.</summary>
    public virtual List<string> ScheduleNotification(
        string type, string title, string description, DateTime fireTime, bool repeat, string? largeIconId = null, string? smallIconId = null)
    {
        List<string> ids = [];
        var first = SendNotification(fireTime);
        foreach (int days in repeat ? RepeatDays : [])
            SendNotification(first.AddDays(days));
        return ids;

        DateTime SendNotification(DateTime requested)
        {
            var adjusted = AdjustTime(requested + Grace);
            ids.Add(SendNotificationPlatform(type, title, description, adjusted, largeIconId, smallIconId));
            SavedData.ScheduledPushNotifications.Add(new ScheduledPushNotification(ids[^1], type, adjusted.Ticks));
            SaveData();
            return adjusted;
        }
    }

    public void CancelNotification(string id)
    {
        CancelNotificationOnPlatform(id);
        var scheduled = SavedData.ScheduledPushNotifications;
        if (scheduled.FindIndex(record => record.Id == id) is >= 0 and var index)
            scheduled.RemoveAt(index);
        SaveData();
    }

    protected abstract string SendNotificationPlatform(
        string type, string title, string description, DateTime adjustedTime, string? largeIconId, string? smallIconId);

    protected abstract void CancelNotificationOnPlatform(string id);

    /// <summary>Moves a time in the night to 11:00 or 12:00 of the coming day.</summary>
    protected DateTime AdjustTime(DateTime dateTime)
    {
        if (dateTime.Hour is >= FirstDayHour and <= LastDayHour)
            return dateTime;

        var day = dateTime.Hour > LastDayHour ? dateTime.Date.AddDays(1) : dateTime.Date;
        return day.AddHours(FirstDayHour + Random.Range(1, 3));
    }

    protected void CreateNotificationProviders()
    {
        PushNotificationProvider[] providers =
            [new MissYouNotificationProvider(), new TicketsPushNotificationProviders(), new WorkshopPushNotificationProvider()];
        foreach (var provider in providers)
        {
            _Container.BuildUp(provider.GetType(), provider);
            provider.OnRegistered();
        }
    }

    /// <summary>A refresh makes up to sixteen changes, so all changes of a frame are written together.</summary>
    protected void SaveData()
    {
        if (_isSavePending)
            return;

        _isSavePending = true;
        _EngineEventProvider.CallLater(0, () =>
        {
            _isSavePending = false;
            _UnsafeDataStorageService.SaveData(SavedDataName, SavedData);
        });
    }
}
