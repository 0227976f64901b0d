/*
 * Runs a matchmaker search over TCP. InitializeMatchmakingClient must come first;
 * RequestMatchmaking then keeps the callbacks and sends the player's request. Answers arrive on
 * the connection's reader thread, where the handlers put them into wrapped properties. Update,
 * which Load hooks to the engine's update event, takes them out on the main thread and calls back.
 * A client that joins then closes the connection, while a host keeps it open until OnRoomCreated
 * has told the matchmaker about the room.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tutorials;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using MorvelLib.MatchmakerShared;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using Tarvex.Matchmaking;
using MatchmakerClient = MorvelLib.MatchmakerShared.MatchmakerClientProtocol<
    Tarvex.Matchmaking.QVMatchmakerRequest, Tarvex.Matchmaking.MatchmakerMatch, Tarvex.Matchmaking.MatchmakerMatchStats>;

namespace Common.Core.Features.Matchmaker;

/// <summary>The game's client of the matchmaker: sends one search request, and reports its outcome on the main thread.</summary>
public sealed class MatchmakingService : ILoadableService, IUnloadableService, IDisposable
{
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly MatchmakerConnectionSettings _MatchmakerConnectionSettings = null!;
    [Dependency] private readonly PhotonConnectionSettings _PhotonConnectionSettings = null!;
    [Dependency] private readonly GameLevelsSettings _GameLevelsSettings = null!;
    [Dependency] private readonly SceneResourceLoadingService _SceneResourceLoadingService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly LeagueService _LeagueService = null!;
    [Dependency] private readonly PlayerExperienceService _PlayerExperienceService = null!;
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;
    [Dependency] private readonly World _World = null!;

    private readonly MatchmakingWrappedProperty<MatchmakerMatchStats> _MatchStats;
    private readonly MatchmakingWrappedProperty<MatchmakingResponse> _MatchmakingResponse;
    private readonly MatchmakingWrappedProperty<KickReason> _FailResponse;
    private MatchmakerClient? _client;
    /// <summary>
    /// Written on the reader thread by OnHostMatch and read by OnRoomCreated on its caller's
    /// thread, hence volatile.
    /// </summary>
    private volatile JoinMatchPromise<MatchmakerMatch>? _promise;
    /// <summary>
    /// Null while nobody waits for an outcome: before a search, after its first outcome and after
    /// CancelSearch. The reader thread's handlers do not touch it.
    /// </summary>
    private (Action<MatchmakingResponse> Success, Action<KickReason> Failure)? _callbacks;

    public MatchmakingService()
    {
        _MatchStats = new(OnMatchStats);
        _MatchmakingResponse = new(OnResponse);
        _FailResponse = new(OnFailure);
    }

    /// <summary>The matchmaker's TCP port.</summary>
    public int Port => _RealtimeClient.Ticket?.MatchmakerPort ?? _MatchmakerConnectionSettings.MatchmakerPort;

    /// <summary>
    /// Turns true only after InitializeMatchmakingClient has returned, once the connection is open.
    /// Wait for it before calling RequestMatchmaking.
    /// </summary>
    public bool CanWrite => _client?.CanWrite == true;

    /// <summary>Why this player meets only bots; empty if they may meet humans.</summary>
    public string BotsOnlyReason =>
        _MatchmakerConnectionSettings.BotOnly ? "config"
        : _PlayerExperienceService.BotsOnly || _TutorialService.GameplayTutorialInProgress ? "ftue"
        : "";

    public void Load()
    {
        _EngineEventProvider.OnUpdate += Update;
        _EngineEventProvider.OnAppQuit += Dispose;
    }

    public void Unload()
    {
        Dispose();
        _EngineEventProvider.OnUpdate -= Update;
        _EngineEventProvider.OnAppQuit -= Dispose;
    }

    /// <summary>
    /// Can be called repeatedly, as the field is cleared. It leaves the callbacks and any stored
    /// answer alone, so an answer that came in before the connection closed is still delivered by
    /// the next Update.
    /// </summary>
    public void Dispose()
    {
        _client?.Dispose();
        _client = null;
    }

    /// <summary>Returns while the connection is still being opened.</summary>
    public void InitializeMatchmakingClient()
    {
        if (_client != null)
        {
            EngineLog.Error("matchmaking error, client exists, disposing");
            Dispose();
        }

        _client = MatchmakerClientFactory.CreateTcp<QVMatchmakerRequest, MatchmakerMatch, MatchmakerMatchStats>(
            _MatchmakerConnectionSettings.MatchmakerAddress, Port);
        _client.OnHostMatch += OnHostMatch;
        _client.OnJoinMatch += OnJoinMatch;
        _client.OnKicked += OnKicked;
        _client.OnMatchingInfo += stats => _MatchStats.Property = stats;
    }

    /// <summary>Without a connection this logs an error, and neither callback is called.</summary>
    public void RequestMatchmaking(string userId, string nickname, Action<MatchmakingResponse> onSuccess, Action<KickReason> onFailure)
    {
        if (_client is not { CanWrite: true })
        {
            EngineLog.Error($"client not exists or can't write {_client?.CanWrite}");
            return;
        }

        _callbacks = (onSuccess, onFailure);
        _client.Register(new ClientMatchmakerRegister<QVMatchmakerRequest> { MatchParams = GenerateRequest(userId, nickname) });
    }

    /// <summary>An answer that has already arrived is ignored.</summary>
    public void CancelSearch()
    {
        // Without callbacks, OnResponse and OnFailure have nobody to tell, even if an answer is
        // already waiting in its property.
        _callbacks = null;
        Dispose();
    }

    /// <summary>Tells the matchmaker whether this host has created the room, and closes the connection.</summary>
    public void OnRoomCreated(bool success)
    {
        // The answer has to go out before Dispose closes the connection that carries it. Without a
        // pending promise, as on a client that joined, this only closes the connection.
        _promise?.TryAnswer(success);
        _promise = null;
        Dispose();
    }

    /// <summary>
    /// The map is the one in the master's own request, which GenerateRequest drew on that client. A
    /// team's number is its position in Teams, so the players of the second team get TeamIndex 1.
    /// </summary>
    private static MatchData GetMatchData(MatchmakerMatch match) => new()
    {
        GameMapIndex = match.Master?.LevelIndex ?? throw new InvalidDataException("The match has no master."),
        GameModeIndex = GameModes.CheckPoints,
        PlayersData = [.. match.Teams.SelectMany((team, index) => team.Players.Select(request => GetPlayerData(request, (byte)index)))],
    };

    private static PlayerData GetPlayerData(QVMatchmakerRequest request, byte team) => new()
    {
        TeamIndex = team,
        UserId = request.UserId,
        Nickname = request.Nickname,
        IsBot = request.IsBot,
        Vehicles = request.Vehicles ?? [],
    };

    private QVMatchmakerRequest GenerateRequest(string userId, string nickname)
    {
        // A map counts only if its scene is ready to play, is listed in the settings and is
        // allowed by the tutorial.
        var levels = _SceneResourceLoadingService.GetReadyToPlayScenes
            .FindAll(level => _GameLevelsSettings.AvailableLevels.Contains(level.Scene) && _TutorialService.AllowsMap(level.Scene));
        EngineLog.Info($"ready to play scenes {string.Join(", ", levels.Select(level => $"{level.Scene} {level.Hash}"))}");
        // This draw decides the map only if this client becomes the master. The full list goes
        // along in AvailableLevels, each map with its hash.
        var map = MapChoice.Pick(_World.Random, levels.ConvertAll(level => level.Scene), _SceneResourceLoadingService.LastGameMap);
        // PlayerId identifies the search, by the ticket's SearchId or a new GUID if there is no
        // ticket. The account's id travels in UserId, which GetPlayerData later copies into the
        // match record.
        return new QVMatchmakerRequest
        {
            PlayerId = _RealtimeClient.Ticket?.SearchId ?? Guid.NewGuid(),
            UserId = userId,
            Nickname = nickname,
            Vehicles = MatchVehicles.GetPlayerVehiclesData(_StatsService, _VehicleManagementService, userId),
            BotOnly = BotsOnlyReason != "",
            AllowImmediateSearch = _MatchmakerConnectionSettings.AllowImmediateSearch || _PlayerExperienceService.BotsOnly,
            LevelIndex = (byte)map,
            AvailableLevels = levels.ConvertAll(level => new LevelDescriptor((byte)level.Scene, level.Hash)),
            League = (byte)_LeagueService.CurrentLeagueId,
            Version = $"App {Game.Version}_Photon {_PhotonConnectionSettings.NetworkVersion}",
        };
    }

    // This handler and the next two run on the connection's reader thread.
    private bool? OnHostMatch(JoinMatchPromise<MatchmakerMatch> promise)
    {
        // Stored before the response is published, so that the promise is already there when the
        // main thread learns of the match and reports on its room.
        _promise = promise;
        var data = GetMatchData(promise.Match);
        EngineLog.Info($"Host match {promise.Match.Id} request, mode {data.GameModeIndex}");
        _MatchmakingResponse.Property = new MatchmakingResponse(data, IsMaster: true, promise.Match.Id.ToString());
        // Neither yes nor no, because the room does not exist yet. OnRoomCreated gives the answer
        // through the promise.
        return null;
    }

    private bool OnJoinMatch(MatchmakerMatch match)
    {
        var data = GetMatchData(match);
        EngineLog.Info($"Join match {match.Id} request, mode {data.GameModeIndex}");
        _MatchmakingResponse.Property = new MatchmakingResponse(data, IsMaster: false, match.Id.ToString());
        // A joining client has no room to create, so it can accept at once.
        return true;
    }

    private void OnKicked(KickReason reason)
    {
        EngineLog.Info($"Kicked. Reason: {reason}");
        // A plain disconnect calls neither callback, so whoever started the search needs a timeout
        // of their own.
        if (reason != KickReason.Disconnect)
            _FailResponse.Property = reason;
    }

    /// <summary>
    /// The order matters if a match and a kick arrive between two updates: the match is delivered
    /// first and clears the callbacks, so the kick is then ignored.
    /// </summary>
    private void Update()
    {
        _MatchStats.Update();
        _MatchmakingResponse.Update();
        _FailResponse.Update();
    }

    private void OnMatchStats(MatchmakerMatchStats stats)
    {
        EngineLog.Info($"Players in match: {stats.PlayersInRoom}");
        _SignalBus.FireSignal(new MatchStatsUpdatedSignal(stats));
    }

    private void OnResponse(MatchmakingResponse response)
    {
        var callbacks = _callbacks;
        _callbacks = null;
        callbacks?.Success(response);
        // A host still needs the connection, since OnRoomCreated answers over it.
        if (!response.IsMaster)
            Dispose();
    }

    private void OnFailure(KickReason reason)
    {
        var callbacks = _callbacks;
        // Cleared before the call, so that a callback which starts a new search does not have its
        // new callbacks wiped afterwards.
        _callbacks = null;
        callbacks?.Failure(reason);
    }
}
