namespace QV.Gameplay.Weapons;

/// <summary>Sent with a rocket shot, so that it homes on the same vehicle on every client.</summary>
[Record]
public sealed class RocketAttachedData
{
    /// <summary>The match id of the vehicle in the shooter's focus, if there was one.</summary>
    [Key(0)] public byte? TargetId { get; set; }
}
