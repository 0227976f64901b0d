namespace QV.Gameplay.Weapons;

/// <summary>Travels with a rocket shot, so that the rocket follows the same vehicle on every screen.</summary>
[Record]
public sealed class RocketAttachedData
{
    /// <summary>The match id of the vehicle in the shooter's focus, if there was one.</summary>
    [Key(0)] public byte? TargetId { get; set; }
}
