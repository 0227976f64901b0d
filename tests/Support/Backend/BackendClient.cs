using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text.Json;
using Brakmoor.Shared.Backend;
using Brakmoor.Shared.Serialization;
using MorvelLib.ClientConfig;
using MorvelLib.ServerShared;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Testing;

/// <summary>The least that a game does with the backend, with blocking calls: it logs in, runs commands and sends them.</summary>
public sealed class BackendClient(ServerAddress server) : IDisposable
{
    private static readonly Definitions Tables = DefinitionsLoader.LoadShipped();

    // Which certificates a game accepts is the game's own test.
    private readonly HttpClient _http = new(new SocketsHttpHandler
    {
        UseProxy = false,
        SslOptions = { RemoteCertificateValidationCallback = (_, _, _, _) => true },
    });

    private long _loginTicks;

    public static SharedConfig Config { get; } = JsonSerializer.Deserialize<SharedConfig>(
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content", "sharedConfig.json")))!;

    public string? AccountKey { get; set; } = RandomNumberGenerator.GetHexString(64);

    public Guid PlayerId { get; set; }

    public long SessionId { get; set; }

    public int RulesChecksum { get; set; } = (int)Config.SharedLogicCrc;

    public int DefinitionsVersion { get; set; } = Tables.Version;

    public SharedLogicCore Rules { get; private set; } = null!;

    /// <summary>The commands that have run since the last accepted batch.</summary>
    public List<Command> Unsent { get; } = [];

    public static byte[] Sign(byte[] envelope) => MessageCoder.AddSignature(envelope, Convert.FromHexString(Config.SigningKey));

    public static (Response Header, byte[]? Data) Unpack(byte[] body)
    {
        var envelope = RecordSerializer.Deserialize<DataCollection>(body)!;
        return (RecordSerializer.Deserialize<Response>(envelope.Response)!, envelope.Data);
    }

    /// <summary>Takes over the session and the profile, if the login is accepted.</summary>
    public ResponseCode LogIn()
    {
        var (header, data) = Call(BackendMethods.Init, new Request { InitRequest = new() });
        if (header.ResponseCode != ResponseCode.OK)
            return header.ResponseCode;

        PlayerId = new Guid(header.PlayerId!);
        SessionId = header.SessionId;
        _loginTicks = header.Timestamp;
        Rules = new SharedLogicCore(RecordSerializer.Deserialize<UserProfile>(data)!, Tables, new SessionClock(_loginTicks));
        Unsent.Clear();
        return ResponseCode.OK;
    }

    /// <summary>Runs a command at the time of the login, and keeps it for the next batch even if it throws.</summary>
    public void Run<TCommand>(TCommand command) where TCommand : class
    {
        Unsent.Add(new Command
        {
            SerialNumber = Rules.CommandSerialNumber + 1,
            Timestamp = _loginTicks,
            SerializedCommandData = CommandContainer.Pack(command, Rules.Serializer),
        });
        Rules.Process<object>(Unsent[^1]);
        Rules.OnExecuteScheduled?.Invoke();
        Rules.ExecuteOrderedScheduledActions();
    }

    /// <summary>Returns the signed body of a batch of the unsent commands.</summary>
    public byte[] PackBatch(int? hash = null) => Sign(Pack(
        new Request { ProcessCommandsBatchRequest = new() { hashCode = hash ?? Rules.GetStateControlHash(), CommandCount = Unsent.Count } },
        RecordSerializer.Serialize(new CommandBatch { commandsList = Unsent }),
        Rules.SerializedState));

    public ResponseCode SendBatch(int? hash = null)
    {
        var code = Unpack(Post($"api/{BackendMethods.ProcessCommandsBatch}", PackBatch(hash)).Body).Header.ResponseCode;
        if (code == ResponseCode.OK)
            Unsent.Clear();

        return code;
    }

    public (Response Header, byte[]? Data) Call(string method, Request header) => Unpack(Post($"api/{method}", Sign(Pack(header))).Body);

    public TResponse Call<TResponse>(string method, Request header) => RecordSerializer.Deserialize<TResponse>(Call(method, header).Data)!;

    /// <summary>Returns the envelope, not yet signed.</summary>
    public byte[] Pack(Request header, byte[]? data = null, byte[]? state = null)
    {
        header.UserId = PlayerId.ToByteArray();
        header.SessionId = SessionId;
        header.SharedLogicVersion = RulesChecksum;
        header.DefsVersion = DefinitionsVersion;
        return RecordSerializer.Serialize(new DataCollection { Request = RecordSerializer.Serialize(header), Data = data, State = state });
    }

    public (HttpStatusCode Status, byte[] Body) Post(string path, byte[] body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{server.Root}/{path}") { Content = new ByteArrayContent(body) };
        if (AccountKey != null)
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", AccountKey);

        using var response = _http.Send(request);
        using var received = new MemoryStream();
        response.Content.ReadAsStream().CopyTo(received);
        return (response.StatusCode, received.ToArray());
    }

    public void Dispose() => _http.Dispose();
}
