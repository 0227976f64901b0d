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

    /// <param name="mustBeSound">Throws if the file cannot be read, because a server without its bans and codes must not start.</param>
    public BackendSettingsFile(string dataFolder, ILogger logger, PromoTrial promoTrial, bool mustBeSound)
    {
        _file = new FileInfo(Path.Combine(dataFolder, FileName));
        _logger = logger;
        _promoTrial = promoTrial;
        if (!_file.Exists)
            CopyShipped();

        if (mustBeSound)
            Read();
    }

    public BackendSettings Current
    {
        get
        {
            lock (_gate)
            {
                _file.Refresh();
                if (_file.Exists && _lastRead != (_file.LastWriteTimeUtc, _file.Length))
                    TryRead();

                return _settings;
            }
        }
    }

    private void CopyShipped()
    {
        using var shipped = typeof(BackendSettingsFile).Assembly.GetManifestResourceStream(FileName)!;
        using var copy = SecretFile.OpenOrCreate(_file.FullName);
        shipped.CopyTo(copy);
        _file.Refresh();
    }

    private void TryRead()
    {
        try
        {
            Read();
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            _logger.LogError($"The settings stay as they were: {exception.Message}");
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
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{_file.FullName} cannot be read: {exception.Describe()}", exception);
        }
    }
}
