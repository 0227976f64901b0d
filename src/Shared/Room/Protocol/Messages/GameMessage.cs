namespace GameServerProtocol;

/// <summary>The base of all messages between a battle client and its room.</summary>
[Union(0, typeof(AbilityUsed))]
[Union(1, typeof(CheckpointsModeSceneConfigLoaded))]
[Union(2, typeof(CheckpointsModeSnapshotUpdate))]
[Union(3, typeof(DamageDamageable))]
[Union(4, typeof(DisableAbility))]
[Union(5, typeof(HealDamageable))]
[Union(6, typeof(PassiveAbilityUpdated))]
[Union(7, typeof(ProjectileStatus))]
[Union(8, typeof(ProjectileStatusChanged))]
[Union(9, typeof(SetProjectileStatus))]
[Union(10, typeof(SnapshotReceived))]
[Union(11, typeof(FetchTimestamp))]
[Union(12, typeof(UpdateServerTimestamp))]
[Union(13, typeof(VehicleCheckpointEnter))]
[Union(14, typeof(VehicleCheckpointExit))]
[Union(15, typeof(PlayerLoaded))]
[Union(16, typeof(PlayerSelectedVehicle))]
[Union(17, typeof(StartGameTimeoutTimer))]
[Union(18, typeof(DeliverySuccessfulMessage))]
public abstract class GameMessage;

/// <summary>A message that a client may send to the room.</summary>
public interface IClientMessage;

/// <summary>A message that the room may send to a client.</summary>
public interface IRoomMessage;

/// <summary>A message that is resent until it is acknowledged, and is handled once.</summary>
public interface IPersistentMessage
{
    /// <summary>The delivery id, given by the sender's delivery layer.</summary>
    int Id { get; set; }
}
