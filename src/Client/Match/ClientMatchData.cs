using Brakmoor.Client.Features;

namespace Common.Core.Features.Matchmaker;

/// <summary>The local player's view of a match: who they are in it, and which of their own vehicles is which of the match's.</summary>
public sealed class ClientMatchData
{
    private readonly Dictionary<string, VehicleDescriptor> _vehicles;
    private readonly Dictionary<string, string> _gameIdsByOwnedId;

    /// <param name="vehicles">By their ids in the match.</param>
    public ClientMatchData(
        string localPlayer, string roomName, bool masterClient, bool offlineMode, IReadOnlyDictionary<string, VehicleDescriptor>? vehicles)
    {
        (LocalPlayer, RoomName, MasterClient, OfflineMode) = (localPlayer, roomName, masterClient, offlineMode);
        _vehicles = vehicles?.ToDictionary() ?? [];
        _gameIdsByOwnedId = _vehicles.ToDictionary(vehicle => vehicle.Value.State.Id, vehicle => vehicle.Key);
    }

    public string LocalPlayer { get; }

    public string RoomName { get; }

    /// <summary>False in every match so far; the realtime service knows whether the room runs inside the game.</summary>
    public bool OfflineMode { get; }

    /// <summary>This client drives the bots. The role can move during a battle.</summary>
    public bool MasterClient { get; set; }

    /// <summary>Empty for a vehicle that the player has not brought.</summary>
    public string GetVehicleGameId(string ownedVehicleId) => _gameIdsByOwnedId.GetValueOrDefault(ownedVehicleId, "");

    public VehicleDescriptor? GetVehicleDescriptor(string gameVehicleId) => _vehicles.GetValueOrDefault(gameVehicleId);
}
