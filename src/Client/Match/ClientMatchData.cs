using Brakmoor.Client.Features;

namespace Common.Core.Features.Matchmaker;

/// <summary>The local player's view of a match: their identity, and the mapping from owned vehicles to match vehicles.</summary>
public sealed class ClientMatchData
{
    private readonly Dictionary<string, VehicleDescriptor> _vehicles;
    private readonly Dictionary<string, string> _gameIdsByOwnedId;

    /// <param name="vehicles">Keyed by match vehicle id.</param>
    public ClientMatchData(
        string localPlayer, string roomName, bool masterClient, bool offlineMode, IReadOnlyDictionary<string, VehicleDescriptor>? vehicles)
    {
        LocalPlayer = localPlayer;
        RoomName = roomName;
        MasterClient = masterClient;
        OfflineMode = offlineMode;
        _vehicles = vehicles?.ToDictionary() ?? [];
        _gameIdsByOwnedId = _vehicles.ToDictionary(vehicle => vehicle.Value.State.Id, vehicle => vehicle.Key);
    }

    public string LocalPlayer { get; }

    public string RoomName { get; }

    /// <summary>Always false; the realtime service knows whether the room runs in-process.</summary>
    public bool OfflineMode { get; }

    /// <summary>This client drives the bots. The role can move during a battle.</summary>
    public bool MasterClient { get; set; }

    /// <summary>Returns an empty string for a vehicle that is not in the match.</summary>
    public string GetVehicleGameId(string ownedVehicleId) => _gameIdsByOwnedId.GetValueOrDefault(ownedVehicleId, "");

    public VehicleDescriptor? GetVehicleDescriptor(string gameVehicleId) => _vehicles.GetValueOrDefault(gameVehicleId);
}
