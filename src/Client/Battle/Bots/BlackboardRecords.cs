using Brakmoor.Client.Battle;
using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;

namespace Gameplay.AI.Tasks.Data;

/// <summary>Why a destination was chosen.</summary>
public enum MovePointType
{
    ControlPoint = 0,
    Combat = 1,
    Escape = 2,
    RandomPoint = 3,
}

/// <summary>The bot's attack target as of its last tick.</summary>
public sealed class BlackboardAttackTargetData : BlackboardData
{
    public IFocusable? Vehicle { get => field.IfAlive(); set; }
    public bool TargetIsVisible { get; set; }
    public bool TargetIsReachable { get; set; }
    public bool WeaponsShooting { get; set; }
    public bool CanDirectWeaponsOnTarget { get; set; }
    public bool TargetChanged { get; set; }

    /// <summary>Game time in seconds; 0 while the target is out of sight.</summary>
    public float TargetBecameVisibleTime { get; set; }

    public float TargetVertAngle { get; set; }
    public float TargetDistance { get; set; }
    public Vector3? TargetAimPoint { get; set; }

    /// <summary>From the point that the vehicle aims from to the aim point.</summary>
    public Vector3? TargetDirection { get; set; }
}

/// <summary>The bot's preferred combat range (m).</summary>
public sealed class BlackboardComfortZoneData : BlackboardData
{
    public float ComfortZoneMaxRange { get; set; }
    public float ComfortZoneMinRange { get; set; }
    public float ComfortDistance { get; set; }
}

/// <summary>The control point the bot is heading to capture.</summary>
public sealed class BlackboardControlPointData : BlackboardData
{
    public ControlPointData? TargetControlPoint { get; set; }
}

/// <summary>The vehicle the bot is fleeing from.</summary>
public sealed class BlackboardEscapeTargetData : BlackboardData
{
    public VehicleController? Vehicle { get => field.IfAlive(); set; }
}

/// <summary>Whether the bot has run its initialization task.</summary>
public sealed class BlackboardInitializeData : BlackboardData
{
    public bool Initialized { get; set; }
}

/// <summary>How the bot keeps clear of other vehicles.</summary>
public sealed class BlackboardMovementParamsData : BlackboardData
{
    public bool SeparationEnabled { get; set; }
    public float SeparationRadius { get; set; }

    /// <summary>How far it turns away from a vehicle that touches it; 1 is all the way.</summary>
    public float SeparationSteerIntensity { get; set; }

    /// <summary>How much of its speed it gives up for such a vehicle ahead.</summary>
    public float SeparationStopIntensity { get; set; }
}

/// <summary>Where the bot drives.</summary>
public sealed class BlackboardTargetPointData : BlackboardData
{
    /// <summary>Null stops the bot.</summary>
    public Vector3? Position { get; set; }

    /// <summary>Cleared on arrival or when there is no path, so that a new destination is chosen.</summary>
    public MovePointType? MovePointType { get; set; }

    public void Set(Vector3 position, MovePointType type)
    {
        Position = position;
        MovePointType = type;
    }
}

/// <summary>Where the bot's weapons point, seen from above.</summary>
public sealed class BlackboardWeaponRotationData : BlackboardData
{
    public Vector2 CurrenWeaponRotation { get; set; }
    public Vector2 DesiredRotation { get; set; }

    /// <summary>Seconds until a bot without a target looks elsewhere.</summary>
    public float WatchoutCooldown { get; set; }

    public Vector2 WatchoutRotation { get; set; }
}

/// <summary>Where a tutorial's script sends its bot.</summary>
public sealed class BlackboardTransformDestinationData : BlackboardData
{
    public Transform? Target { get => field?.SceneObject.IsAlive() == true ? field : null; set; }
}
