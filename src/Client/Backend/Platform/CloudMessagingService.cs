/*
 * Once FirebaseService reports the platform available, draws a random token on the client, then
 * downloads push.json and writes a log line for each of its entries. Neither waiting step can be
 * cancelled here, so both callbacks check _Loaded and do nothing after Unload.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Brakmoor.Client.Backend;

namespace Common.Core.Features.FirebaseIntegration;

/// <summary>Receives the push token, and logs push messages. Each entry of the services' push.json is one message.</summary>
public sealed class CloudMessagingService : ILoadableService, IUnloadableService
{
    private const int TokenDigits = 32;

    [Dependency] private readonly FirebaseService _FirebaseService = null!;

    private bool _Loaded;

    /// <summary>Null until the platform is available.</summary>
    public string? Token { get; private set; }

    public void Load()
    {
        // Set before WhenReady, which runs Register at once if the platform is already available.
        _Loaded = true;
        _FirebaseService.WhenReady(Register);
    }

    public void Unload() => _Loaded = false;

    private void Register()
    {
        if (!_Loaded)
            return;

        // 32 hex digits are 16 random bytes; the token is not stored, so each registration gets a
        // new one.
        Token = RandomNumberGenerator.GetHexString(TokenDigits, lowercase: true);
        EngineLog.Info("FCM token received");
        _FirebaseService.Fetch("push.json", OnMessages);
    }

    private void OnMessages(WebCall download)
    {
        if (!_Loaded || !download.IsOk)
            return;

        try
        {
            foreach (var (id, sender, wasOpened) in JsonSerializer.Deserialize<PushMessage[]>(download.Body) ?? [])
                EngineLog.Info($"FCM message {id} from {sender}, opened from notification: {wasOpened}");
        }
        catch (JsonException exception)
        {
            EngineLog.Warning($"The push messages cannot be read: {exception.Message}");
        }
    }

    /// <summary>
    /// Default JSON options match these names case-sensitively; an absent property stays null or
    /// false.
    /// </summary>
    private readonly record struct PushMessage(string? MessageId, string? From, bool NotificationOpened);
}
