/*
 * Carries one participant's team, identity and vehicles as a keyed record, and formats them as
 * text.
 */
using GameServerProtocol.Sources.Extensions;

namespace GameServerProtocol.Sources.Data;

/// <summary>One participant of a match; its vehicles are its lives.</summary>
[Record]
public sealed class PlayerData
{
    [Key(0)] public byte TeamIndex { get; set; }
    [Key(1)] public string UserId { get; set; } = "";
    [Key(2)] public string Nickname { get; set; } = "";
    [Key(3)] public bool IsBot { get; set; }
    /// <summary>
    /// The order matters: MatchDataIdConverter derives vehicle, ability and weapon ids from
    /// positions in this list.
    /// </summary>
    [Key(4)] public List<VehicleData> Vehicles { get; set; } = [];

    public override string ToString() =>
        $"PlayerData TeamIndex:{TeamIndex} UserId:{UserId} Nickname:{Nickname} IsBot:{IsBot} Vehicles: {Vehicles.ToStringInternal(true)}";
}
