using System.Text.Json;
using Brakmoor.Shared.Core;

namespace Brakmoor.Services.Backend;

/// <summary>The hand-edited backend.json: created with examples, and read again when it changes. A broken edit is ignored.</summary>
internal sealed class BackendSettingsFile
{
    public const string FileName = "backend.json";

    private static readonly JsonSerializerOptions Json = new()
    {
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    private readonly Lock _gate = new();
    private readonly FileInfo _file;
    private readonly ILogger _logger;
    private readonly PromoTrial _promoTrial;
    private BackendSettings _settings = new();
    private (DateTime WrittenAt, long Length) _lastRead;

    public BackendSettingsFile(string dataFolder, ILogger logger, PromoTrial promoTrial)
    {
        _file = new FileInfo(Path.Combine(dataFolder, FileName));
        _logger = logger;
        _promoTrial = promoTrial;
        if (_file.Exists)
            return;

        using var shipped = typeof(BackendSettingsFile).Assembly.GetManifestResourceStream(FileName)!;
        using var copy = SecretFile.OpenOrCreate(_file.FullName);
        shipped.CopyTo(copy);
    }

    public BackendSettings Current
    {
        get
        {
            lock (_gate)
            {
                _file.Refresh();
                if (_file.Exists && _lastRead != (_file.LastWriteTimeUtc, _file.Length))
                    Read();

                return _settings;
            }
        }
    }

    private void Read()
    {
        _lastRead = (_file.LastWriteTimeUtc, _file.Length);
        try
        {
            var settings = JsonSerializer.Deserialize<BackendSettings>(File.ReadAllText(_file.FullName), Json);
            if (settings == null || settings.PromoCodes.Contains(null) || settings.Bans.Contains(null))
                throw new JsonException("An entry is null.");

            _settings = settings with { PromoCodes = _promoTrial.LeaveOutFaulty(settings.PromoCodes) };
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            string problem = (exception as JsonException)?.Describe() ?? exception.Message;
            _logger.LogError($"{FileName} cannot be read, so the previous settings are kept: {problem}");
        }
    }
}
