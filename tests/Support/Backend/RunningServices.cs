using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Backend;
using GameServerProtocol.Sources.Logger;
using MorvelLib.SharedLogic;

namespace Brakmoor.Testing;

/// <summary>Services on loopback, outside any game and in a temporary folder. They keep their port when they are started again.</summary>
public sealed class RunningServices : IDisposable, ILogger
{
    private readonly ConcurrentQueue<string> _log = [], _errors = [];
    private Socket? _portHolder;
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
        if (Options.HttpPort == 0 && OperatingSystem.IsLinux())
            ReservePort();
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

    /// <summary>Starts again as if with other rules.</summary>
    public void ChangeRules() => StartWith("sharedConfig.json", text => Regex.Replace(text, "(?<=\"SharedLogicCrc\": )[0-9]+", "1"));

    /// <summary>Starts again with one page of the tables edited.</summary>
    public void ChangePage(string name, Func<string, string> edit) => StartWith(Path.Combine("definitions", $"{name}.json"), edit);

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
        _portHolder?.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>
    /// Keeps the port while the services are stopped, since Linux gives any free port to the next connection of any program. The services
    /// can open it all the same, because this socket does not listen.
    /// </summary>
    private void ReservePort()
    {
        _portHolder?.Dispose();
        _portHolder = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        _portHolder.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        Options = Options with { HttpPort = ((IPEndPoint)_portHolder.LocalEndPoint!).Port };
    }

    private void StartWith(string editedFile, Func<string, string> edit)
    {
        string content = Path.Combine(Folder, "content");
        Directory.CreateDirectory(Path.Combine(content, "definitions"));
        string[] files = ["sharedConfig.json", .. DefinitionPage.All.Select(page => Path.Combine("definitions", $"{page.Name}.json"))];
        foreach (string file in files)
        {
            string text = File.ReadAllText(Path.Combine(Options.ContentFolder, file));
            File.WriteAllText(Path.Combine(content, file), file == editedFile ? edit(text) : text);
        }

        Options = Options with { ContentFolder = content };
        Start();
    }
}
