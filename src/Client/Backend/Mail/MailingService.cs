using System.Text.Json;
using GameServerCommon.Timer;
using MorvelLib.ServerClientUtils;
using S;

namespace Common.Core.Features.Mailing;

/// <summary>Polls the player's inbox while anybody is subscribed, and delivers each message to the subscribers of its type.</summary>
/// <remarks>A mail type is a record class, identified by its short name.</remarks>
public sealed class MailingService
{
    public const int CheckRateMs = 500;

    private static readonly JsonSerializerOptions Json = new() { IncludeFields = true, PropertyNameCaseInsensitive = true };

    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;

    private readonly Dictionary<string, IMailSubscribers> _MailSubscribers = [];
    private object? _Timer;
    private RequestQueueItem? _lastCheck;

    private interface IMailSubscribers
    {
        void HandleMailReceived(byte[] json);
    }

    public void Subscribe<T>(Action<T> callback)
    {
        _MailSubscribers.TryAdd(typeof(T).Name, new MailSubscribers<T>());
        ((MailSubscribers<T>)_MailSubscribers[typeof(T).Name]).OnMailReceived += callback;
        _Timer ??= _TimerProvider.CreateTimer(CheckInbox, CheckRateMs, dueTimeMs: 0);
    }

    public void Unsubscribe<T>(Action<T> callback)
    {
        if (_MailSubscribers.GetValueOrDefault(typeof(T).Name) is not MailSubscribers<T> subscribers)
            return;

        subscribers.OnMailReceived -= callback;
        if (subscribers.OnMailReceived == null)
            _MailSubscribers.Remove(typeof(T).Name);

        if (_MailSubscribers.Count == 0)
            _TimerProvider.StopTimer(ref _Timer);
    }

    private void CheckInbox()
    {
        // During an outage the checks would pile up in front of the player's commands.
        if (_lastCheck is { Finished: false })
            return;

        _lastCheck = _RequestQueue.SendRequest(BackendMethods.GetServerInbox, new Request { GetServerMessagesInbox = new() }, OnInbox);
    }

    private void OnInbox(Response response, DataCollection envelope)
    {
        if (envelope.Data is not { Length: > 0 })
            return;

        foreach (var message in RecordSerializer.Deserialize<ServerMessagesInbox>(envelope.Data)?.Messages ?? [])
            Deliver(message);
    }

    // The backend deletes mail that has arrived, so one broken message must not take the others with it.
    private void Deliver(ServerMessage? message)
    {
        try
        {
            if (message is { MessageType: { } type, Data: { } json })
                _MailSubscribers.GetValueOrDefault(type)?.HandleMailReceived(json);
        }
        catch (Exception exception)
        {
            EngineLog.Error("Error with server inbox messages: " + exception.Message);
        }
    }

    private sealed class MailSubscribers<T> : IMailSubscribers
    {
        public Action<T>? OnMailReceived { get; set; }

        public void HandleMailReceived(byte[] json) =>
            OnMailReceived?.Invoke(JsonSerializer.Deserialize<T>(json, Json) ?? throw new JsonException("The mail is null."));
    }
}
