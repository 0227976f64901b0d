using System.Net;
using Brakmoor.Services.Hosting;
using Brakmoor.Services.Http;
using MorvelLib.ServerShared;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using S;

namespace Brakmoor.Services.Backend;

/// <summary>Keeps the players' profiles. Checks every request, passes it to its method and packs the response. Thread-safe.</summary>
public sealed class BackendService : IDisposable
{
    /// <summary>Far more than a game sends. Each byte could become a list entry that takes ten.</summary>
    private const int MaxHeaderLength = 64 * 1024;

    private readonly PlayerLocks _playerLocks = new();
    private readonly ClientLog _log;
    private readonly TimeProvider _time;
    private readonly Rules _rules;
    private readonly byte[] _signingKey;
    private readonly BackendSettingsFile _settings;
    private readonly BackendDatabase _database;
    private readonly Accounts _accounts;
    private readonly CommandBatches _batches;
    private readonly PromoCodes _promoCodes;
    private readonly SocialLinks _socialLinks;
    private readonly Mailboxes _mailboxes;

    internal BackendService(ServicesOptions options)
    {
        _log = new ClientLog(options.Logger, options.Time);
        _time = options.Time;
        _rules = new Rules(options.ContentFolder);
        _signingKey = MessageCoder.ConvertHexStringToByteArray(_rules.Config.SigningKey);
        PromoTrial promoTrial = new(_rules, options.StateFactory, options.Logger);
        _settings = new BackendSettingsFile(options.DataFolder, options.Logger, promoTrial, mustBeSound: options.IsStandalone);
        _database = BackendDatabase.Open(options.DataFolder, mayStartAfresh: !options.IsStandalone, options.Logger);
        CommitQueue commits = new(_database);
        _accounts = new Accounts(_database, commits, _rules, options, _log);
        _batches = new CommandBatches(_database, commits, _rules, _time, _log, importsSaves: !options.IsStandalone);
        _promoCodes = new PromoCodes(_database, _settings, promoTrial);
        _socialLinks = new SocialLinks(_database, options.Logger);
        _mailboxes = new Mailboxes(options.DataFolder);
    }

    /// <summary>The file that keeps the damaged data of a player who had to start again; null if there was none.</summary>
    public string? SetAsideFile => _accounts.SetAsideFile ?? _database.SetAsideFile;

    internal Definitions Definitions => _rules.Definitions;

    /// <summary>Runs a call of the API. The record in its header selects the method, since the name in its address is not signed.</summary>
    public Task<HttpReply> Call(HttpCall call) => Serve(call, (request, data) => request switch
    {
        { InitRequest: not null } => LogIn(request, call),
        { SyncTime: not null, SessionId: 0 } => Task.FromResult(TellTime(request)),
        _ => InSession(request, call, player => Dispatch(request, data, player, call)),
    });

    /// <summary>For calls outside the API: applies the checks of every request, then returns the handler's bytes as the data.</summary>
    /// <param name="handler">Gets the id of the player, who has proved to be logged in.</param>
    public Task<HttpReply> CallAsPlayer(HttpCall call, Func<Guid, byte[]> handler) => Serve(call, (request, _) =>
        InSession(request, call, player => Task.FromResult(new ServerResponse { Data = handler(player.Id) })));

    public bool IsKnownKey(string? accountKey) => Secrets.HashOfAccountKey(accountKey) is { } keyHash && _database.IsKnown(keyHash);

    /// <summary>
    /// Lets a game's key into the profile that it has saved, and stores that profile unless the backend's is as recent.
    /// This trusts the caller completely, so it is for the game that runs these services, and no route leads here.
    /// </summary>
    /// <param name="unsentCommands">Commands that the profile already contains, but that the backend may not have seen.</param>
    public void ImportSave(string accountKey, byte[] profile, IEnumerable<Command> unsentCommands)
    {
        string keyHash = HashOf(accountKey);
        using (_playerLocks.Enter(new Guid(Rules.ReadProfile(profile).UserId!)).GetAwaiter().GetResult())
            _accounts.Import(keyHash, profile, unsentCommands);
    }

    /// <summary>
    /// Lets a game that has lost both its save and its key into the profile that was played last. Like <see cref="ImportSave"/>, this is
    /// only for the game that runs these services.
    /// </summary>
    public void AdmitToLastPlayer(string accountKey) => _accounts.AdmitToLastPlayer(HashOf(accountKey));

    public void Dispose() => _database.Dispose();

    private static string HashOf(string accountKey) =>
        Secrets.HashOfAccountKey(accountKey) ?? throw new ArgumentException("The key is malformed.", nameof(accountKey));

    private static Guid PlayerIdOf(Request request) => request.UserId is { Length: 16 } id ? new Guid(id) : Guid.Empty;

    private static ResponseException Refusal(ResponseCode code, string? reason = null) => new(code, reason);

    // Any other exception is taken for a passing fault, such as a full disk: the server returns 503, and the game retries.
    private async Task<HttpReply> Serve(HttpCall call, Func<Request, byte[]?, Task<(Response Header, byte[]? Data)>> run)
    {
        var envelope = new DataCollection();
        Response header;
        ServerRequest? request = null;
        try
        {
            request = Unpack(call.Body);
            (header, envelope.Data) = await run(request.Request!, request.Data);
        }
        catch (Exception exception) when (exception is TimeoutException or OperationCanceledException)
        {
            return new HttpReply(HttpStatusCode.ServiceUnavailable);
        }
        catch (ResponseException refusal)
        {
            var playerId = request == null ? Guid.Empty : PlayerIdOf(request.Request!);
            _log.For(call.Sender, $"{refusal.ResponseCode}")?.LogWarning($"The game of player {playerId} was refused: {refusal.Message}");
            header = new Response
            {
                ResponseCode = refusal.ResponseCode,
                DebugInfo = refusal.DebugMessage,
                Banned = refusal.ResponseCode == ResponseCode.BANNED,
                Timestamp = _time.GetUtcNow().UtcTicks,
            };
        }

        envelope.Response = RecordSerializer.Serialize(header);
        return new HttpReply(HttpStatusCode.OK, RecordSerializer.Serialize(envelope));
    }

    private ServerRequest Unpack(byte[] body)
    {
        // Also what is left of a long request from a stranger.
        if (body.Length == 0)
            throw Refusal(ResponseCode.EMPTY_REQUEST);

        if (!MessageCoder.CheckSignature(body, _signingKey))
            throw Refusal(ResponseCode.BAD_SIGNATURE);

        try
        {
            var envelope = RecordSerializer.Deserialize<DataCollection>(MessageCoder.GetData(body));
            if (envelope?.Request is not { Length: <= MaxHeaderLength } || RecordSerializer.Deserialize<Request>(envelope.Request) is not { } request)
                throw Refusal(ResponseCode.EMPTY_REQUEST);

            return new ServerRequest { Request = request, Data = envelope.Data };
        }
        catch (RecordFormatException)
        {
            throw Refusal(ResponseCode.INCOMPLETE_REQUEST, "The request cannot be read.");
        }
    }

    private async Task<(Response, byte[]?)> LogIn(Request request, HttpCall call)
    {
        string keyHash = Secrets.HashOfAccountKey(call.AccountKey) ?? throw Refusal(ResponseCode.INCOMPLETE_REQUEST, "The key is missing.");
        CheckVersions(request);

        var playerId = _accounts.ChoosePlayer(keyHash, PlayerIdOf(request));
        request.UserId = playerId.ToByteArray();
        CheckBan(playerId);
        CheckMaintenance();
        using (await _playerLocks.Enter(playerId, call.Cancellation))
        {
            var player = await _accounts.StartSession(keyHash, playerId, _time.GetUtcNow().UtcTicks, call.Sender);
            var header = Success(request);
            header.SessionId = player.Session;
            header.Timestamp = player.SessionStart;
            return (header, player.Profile);
        }
    }

    private (Response, byte[]?) TellTime(Request request)
    {
        CheckVersions(request);
        CheckMaintenance();
        var header = Success(request);

        // Anybody may ask for the time, and the tables are two thousand times as long. The login brings them.
        header.DefsData = null;
        return (header, null);
    }

    /// <summary>Only the player's own games get as far as the lock, or a stranger could keep the player out.</summary>
    private async Task<(Response, byte[]?)> InSession(Request request, HttpCall call, Func<Caller, Task<ServerResponse>> run)
    {
        // Not WRONG_SESSION, which makes a game delete its unsent commands.
        var playerId = PlayerIdOf(request);
        if (Secrets.HashOfAccountKey(call.AccountKey) is not { } keyHash || !_database.Opens(keyHash, playerId))
            throw Refusal(ResponseCode.INCOMPLETE_REQUEST, "The key does not open this profile.");

        CheckVersions(request);
        CheckBan(playerId);
        CheckMaintenance();
        using (await _playerLocks.Enter(playerId, call.Cancellation))
        {
            var player = _database.FindPlayer(playerId) ?? throw Refusal(ResponseCode.INCOMPLETE_REQUEST, "The profile is missing.");
            if (request.SessionId == 0 || request.SessionId != player.Session)
                throw Refusal(ResponseCode.WRONG_SESSION);

            var outcome = await run(new Caller(player, keyHash));
            return (Success(request), outcome.Data);
        }
    }

    private async Task<ServerResponse> Dispatch(Request request, byte[]? data, Caller caller, HttpCall call) => request switch
    {
        { SyncTime: not null } or { ValidateSessionRequest: not null } => new ServerResponse(),
        { ProcessCommandsBatchRequest: { } batch } =>
            await _batches.Process(caller.Player, data, batch.hashCode, request.DefsVersion, call),
        { DefsRequest: not null } => ServerResponse.With(_rules.Pages),
        { UsePromo: { } promo } => ServerResponse.With(await _promoCodes.Reserve(promo.Promo, caller.Id)),
        { GetServerMessagesInbox: not null } => ServerResponse.With(_mailboxes.Collect(caller.Id, call.ConnectionId)),
        { SetFacebookIdRequest: { } link } => ServerResponse.With(_socialLinks.Link(link, caller.Id)),
        { GetProfileByFacebookIdRequest: { } query } => ServerResponse.With(_socialLinks.OpenProfile(query.FacebookId, caller.KeyHash)),
        _ => throw Refusal(ResponseCode.COMMAND_NOT_FOUND, "The request has no record of a method that this backend offers."),
    };

    // The game takes its clock, its session and its player id from every successful response.
    private Response Success(Request request) => new()
    {
        ResponseCode = ResponseCode.OK,
        PlayerId = PlayerIdOf(request).ToByteArray(),
        SessionId = request.SessionId,
        Timestamp = _time.GetUtcNow().UtcTicks,
        MaintenanceTimestamp = _settings.Current.MaintenanceStart?.UtcTicks ?? 0,
        DefsData = request.DefsVersion != _rules.Pages.Version ? _rules.Pages : null,
    };

    private void CheckVersions(Request request)
    {
        uint rules = unchecked((uint)request.SharedLogicVersion);
        if (rules != _rules.Config.SharedLogicCrc)
            throw Refusal(ResponseCode.WRONG_CLIENT_VERSION, $"Its rules are {rules}, not {_rules.Config.SharedLogicCrc}.");
    }

    private void CheckBan(Guid playerId)
    {
        if (_settings.Current.Bans.FirstOrDefault(ban => ban.PlayerId == playerId) is { } found)
            throw Refusal(ResponseCode.BANNED, found.Reason);
    }

    private void CheckMaintenance()
    {
        if (_settings.Current.MaintenanceStart <= _time.GetUtcNow())
            throw Refusal(ResponseCode.SERVER_MAINTENANCE);
    }

    /// <summary>A player who has passed all checks, and the key that they used.</summary>
    private sealed record Caller(PlayerRow Player, string KeyHash)
    {
        public Guid Id => Player.Id;
    }
}
