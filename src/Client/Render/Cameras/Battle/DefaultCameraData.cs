namespace Brakmoor.Client.Render.Cameras;

/// <summary>How the battle camera is tuned. Lengths are metres and angles degrees; a damping is a rate of approach per second.</summary>
public sealed class DefaultCameraData
{
    /// <summary>Carries the lens in front of whatever stands between the camera and its vehicle.</summary>
    public required Transform CollisionOffset { get; init; }

    public Transform? ShakeTransform { get; init; }

    /// <summary>Above the pivot on the vehicle's view rail.</summary>
    public float NormalHeight { get; init; } = 4.6f;

    /// <summary>For a target far above.</summary>
    public float MinFocusedHeightOffset { get; init; } = -1.2f;

    /// <summary>For a target far below.</summary>
    public float MaxFocusedHeightOffset { get; init; } = 0.4f;

    public float HeightDamping { get; init; } = 3;
    public float NormalHorDistance { get; init; } = 12;
    public float HorDistanceDamping { get; init; } = 3;
    public float NormalVerticalAngle { get; init; } = 9;
    public float VerticalAngleDamping { get; init; } = 5;
    public float NormalFOV { get; init; } = 60;

    /// <summary>For a far target.</summary>
    public float MinFocusedFOVAdd { get; init; } = -6;

    /// <summary>For a near target.</summary>
    public float MaxFocusedFOVAdd { get; init; } = -1;

    public float FOVDamping { get; init; } = 3;

    /// <summary>Makes a full turn of some 2,900 pixels of the mouse.</summary>
    public float NormalSensitivity { get; init; } = 0.7f;

    /// <summary>With the tangent of half the field of view: a drag away from a target is slowed to about two thirds.</summary>
    public float FocusedSensitivity { get; init; } = 1.3f;

    public float MinSpeedSensitivity { get; init; } = 0.5f;
    public float MaxSpeedSensitivity { get; init; } = 1.5f;

    /// <summary>The seconds by which the camera trails its vehicle.</summary>
    public float VelocityOffsetScale { get; init; } = 0.04f;

    public float VelocityOffsetDamping { get; init; } = 3;

    /// <summary>Above the pivot, when a wall has pushed the lens up to the vehicle: the guns are in the picture, below the sight.</summary>
    public float CloseHeight { get; init; } = 1.8f;

    /// <summary>For a lens that is that close.</summary>
    public float CloseFOVAdd { get; init; } = 28;

    /// <summary>Above the pivot, midway between the vehicle and the sight: struts and poles on the way there are not drawn.</summary>
    public float SubjectHeight { get; init; } = 1.3f;

    public float CollisionDamping { get; init; } = 4;
    public float ObstacleOffset { get; init; } = 0.55f;

    /// <summary>Holds the corners of the near plane.</summary>
    public float SphereCastRadius { get; init; } = 0.55f;

    public CameraShake? CameraShake { get; set; }
    public CameraDesaturation? CameraDesaturation { get; set; }
}
