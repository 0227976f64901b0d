using Brakmoor.Client.Match;
using Brakmoor.Shared.Serialization;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Testing;

/// <summary>How a battle differs from the one that the player would get.</summary>
public sealed record BattlePlan
{
    /// <summary>Twelve bots of full strength.</summary>
    public static BattlePlan BotsOnly => new() { IsUnattended = true, HasEvenStrength = true };

    public SceneType Map { get; init; } = SceneType.LumberMill;

    /// <summary>The player's record is marked as a bot's, and no vehicle counts as local.</summary>
    public bool IsUnattended { get; init; }

    /// <summary>No bot is weakened for a new player's sake.</summary>
    public bool HasEvenStrength { get; init; }

    /// <summary>Determines the bots' vehicles and the spawn points. If null, the game's generator is not reseeded.</summary>
    public int? Seed { get; init; }

    /// <summary>Modifies the match record just before the room reads it.</summary>
    public Action<MatchData>? Change { get; init; }

    /// <summary>Copies a vehicle for a further life. The copy has no abilities, whose ids must be unique in the match.</summary>
    public static VehicleData Twin(VehicleData vehicle, int life)
    {
        var twin = RecordSerializer.Deserialize<VehicleData>(RecordSerializer.Serialize(vehicle))!;
        twin.VehicleId += $"_{life}";
        twin.Abilities = [];
        return twin;
    }

    public void ApplyTo(MatchData match, IStatsService stats)
    {
        foreach (var player in match.PlayersData)
        {
            player.IsBot |= IsUnattended;
            if (HasEvenStrength)
                player.Vehicles.ForEach(vehicle => vehicle.SetStrength(stats, BotsCoefficients.Full));
        }

        Change?.Invoke(match);
    }
}
