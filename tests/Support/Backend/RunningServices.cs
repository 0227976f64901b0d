using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Backend;
using GameServerProtocol.Sources.Logger;
using MorvelLib.SharedLogic;

namespace Brakmoor.Testing;

/// <summary>Services on loopback, outside any game and in a temporary folder. They keep their port when they are started again.</summary>
public sealed class RunningServices : IDisposable, ILogger
{
    private readonly ConcurrentQueue<string> _log = [], _errors = [];
    private ServicesHost? _host;

    /// <param name="stateFactory">Creates the profiles of new players; null for the game's own.</param>
    public RunningServices(TimeProvider time, DefaultStateFactory? stateFactory = null) =>
        Options = new ServicesOptions(Path.Combine(Folder, "data"), this, time) { StateFactory = stateFactory ?? new() };

    /// <summary>For the next start.</summary>
    public ServicesOptions Options { get; set; }

    public string Folder { get; } = Directory.CreateTempSubdirectory("brakmoor-services-").FullName;

    public ServicesHost Host => _host ?? throw new InvalidOperationException("The services are not running.");

    public bool IsRunning => _host != null;

    public ServerAddress Address { get; private set; } = new("");

    /// <summary>Every line, of any severity.</summary>
    public IEnumerable<string> Lines => _log;

    public IEnumerable<string> Errors => _errors;

    /// <summary>
    /// Writes a backend.json. Its date is moved on, because two writes may fall into one tick of the file system's clock.
    /// </summary>
    public static void WriteSettings(string dataFolder, string json)
    {
        string path = Path.Combine(dataFolder, "backend.json");
        var previous = File.GetLastWriteTimeUtc(path);
        File.WriteAllText(path + ".new", json);
        File.SetLastWriteTimeUtc(path + ".new", previous.AddSeconds(1));
        File.Move(path + ".new", path, overwrite: true);
    }

    public RunningServices Start()
    {
        Stop();
        _host = ServicesHost.Start(Options);
        Address = _host.Address;
        Options = Options with { HttpPort = new Uri(Address.Root).Port };
        return this;
    }

    public void Stop()
    {
        _host?.Dispose();
        _host = null;
    }

    public void WriteSettings(string json) => WriteSettings(Options.DataFolder, json);

    /// <summary>Starts again with one number of sharedConfig.json raised, and with one page edited if asked.</summary>
    public void RaiseVersion(string name, string? page = null, Func<string, string>? edit = null)
    {
        string content = Path.Combine(Folder, "content");
        Directory.CreateDirectory(Path.Combine(content, "definitions"));
        foreach (string file in Directory.GetFiles(Path.Combine(Options.ContentFolder, "definitions")))
        {
            string text = File.ReadAllText(file);
            bool isEdited = edit != null && Path.GetFileNameWithoutExtension(file) == page;
            File.WriteAllText(Path.Combine(content, "definitions", Path.GetFileName(file)), isEdited ? edit!(text) : text);
        }

        var config = JsonNode.Parse(File.ReadAllText(Path.Combine(Options.ContentFolder, "sharedConfig.json")))!;
        config[name] = (int)config[name]! + 1;
        File.WriteAllText(Path.Combine(content, "sharedConfig.json"), config.ToJsonString());
        Options = Options with { ContentFolder = content };
        Start();
    }

    public void Log(object? message) => _log.Enqueue($"{message}");

    public void LogWarning(object? message) => Log(message);

    public void LogError(object? message)
    {
        Log(message);
        _errors.Enqueue($"{message}");
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(Folder, recursive: true);
    }
}
