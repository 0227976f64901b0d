using System.Diagnostics.CodeAnalysis;
using Brakmoor.Client.Features;
using Common.Core.Features.Matchmaker;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Battle;

/// <summary>Looks up the players of the current match. Throws for ids that are not in it.</summary>
public sealed class GameQueryService : ILoadableService
{
    [Dependency] private readonly ClientMatchData _ClientMatchData = null!;
    [Dependency] private readonly MatchData _MatchData = null!;

    private Dictionary<string, QueryPlayerDescriptor> _PlayersDataMap = [];

    public byte AlliedTeamId { get; private set; }
    public byte HostileTeamId => AlliedTeamId == 0 ? (byte)1 : (byte)0;
    public string LocalPlayerId { get; private set; } = "";
    public MatchDataIdConverter IdConverter { get; private set; } = null!;

    /// <summary>The user ids of humans and bots, in the order of the match record.</summary>
    public IReadOnlyList<string> Players { get; private set; } = [];

    /// <summary>The points that a team needs to win.</summary>
    public int PointsLimit => _MatchData.GameModeParameter;

    public void Load()
    {
        IdConverter = new MatchDataIdConverter(_MatchData);
        LocalPlayerId = _ClientMatchData.LocalPlayer;
        AlliedTeamId = IdConverter.GetPlayerTeam(LocalPlayerId);
        _PlayersDataMap = _MatchData.PlayersData.ToDictionary(player => player.UserId, player => new QueryPlayerDescriptor(player));
        Players = [.. _MatchData.PlayersData.Select(player => player.UserId)];
    }

    /// <summary>False for everybody if a bot has replaced the local player; this client then only spectates.</summary>
    public bool IsLocalPlayer(string? id) => !string.IsNullOrEmpty(id) && id == LocalPlayerId && !IsBot(id);

    public bool IsLocallyControlledBot(string playerId) => LocalPlayerIsMaster() && IsBot(playerId);

    /// <summary>Whether this client controls that player's vehicles.</summary>
    public bool IsLocallyControlled([NotNullWhen(true)] string? playerId) =>
        playerId != null && (IsLocalPlayer(playerId) || IsLocallyControlledBot(playerId));

    public bool LocalPlayerIsMaster() => _ClientMatchData.MasterClient;

    public bool IsPlayer(string? id) => id != null && _PlayersDataMap.ContainsKey(id);

    public bool IsBot(string id) => _PlayersDataMap[id].IsBot;

    public byte GetPlayerTeam(string id) => _PlayersDataMap[id].Team;

    public string PlayerName(string id) => GetPlayerNickname(id);

    public string GetPlayerNickname(string playerId) => _PlayersDataMap[playerId].Nickname;

    public int TeamVehiclesCount(int teamIndex) =>
        _MatchData.PlayersData.Where(player => player.TeamIndex == teamIndex).Sum(player => player.Vehicles.Count);

    /// <summary>Returns the match id of one of the local player's owned vehicles, or an empty string for any other.</summary>
    public string GetLocalVehicleId(string ownedId) => _ClientMatchData.GetVehicleGameId(ownedId);

    public VehicleDescriptor? FindVehicleDescriptor(string vehicleId) => _ClientMatchData.GetVehicleDescriptor(vehicleId);

    private readonly record struct QueryPlayerDescriptor(string Nickname, byte Team, bool IsBot)
    {
        public QueryPlayerDescriptor(PlayerData player) : this(player.Nickname, player.TeamIndex, player.IsBot) { }
    }
}
