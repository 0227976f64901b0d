using GameServerProtocol.Sources.Data;

namespace Brakmoor.Testing.Online;

/// <summary>A room on the server and its clients; the first is its creator.</summary>
public sealed record RunningMatch(string Name, MatchData Data, RoomClient[] Clients)
{
    public MatchDataIdConverter Ids { get; } = new(Data);

    public IEnumerable<string> Bots => Data.PlayersData.Where(player => player.IsBot).Select(player => player.UserId);

    public int VehicleOf(string userId) => Ids.GetDamageableIntId(Ids.GetPlayer(userId).Vehicles[0].VehicleId);

    public int ViewOf(string userId) =>
        Clients[0].Snapshot.SpawnableSnapshots!.Find(vehicle => vehicle.Id == VehicleOf(userId))!.ViewId!.Value;
}
