using Brakmoor.Client.Features;
using Common.Core.Features.Matchmaker;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Match;

/// <summary>Helpers for matches that this client creates itself.</summary>
public static class LocalMatchExtensions
{
    /// <summary>Registers both records of a match, with the player as the master of a new room.</summary>
    public static void RegisterLocalMatch(this Container container, string playerId, VehicleManagementService vehicles, MatchData match)
    {
        var deck = MatchVehicles.GetLocalPlayerVehiclesDescriptors(vehicles, playerId);
        container.RegisterInstance(match);
        container.RegisterInstance(new ClientMatchData(playerId, Guid.NewGuid().ToString(), masterClient: true, offlineMode: false, deck));
    }
}
