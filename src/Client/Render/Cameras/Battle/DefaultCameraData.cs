namespace Brakmoor.Client.Render.Cameras;

/// <summary>How the battle camera is tuned. Lengths are metres and angles degrees; a damping is a rate of approach per second.</summary>
public sealed class DefaultCameraData
{
    /// <summary>Moves the lens in front of any obstacle between the camera and its vehicle.</summary>
    public required Transform CollisionOffset { get; init; }

    public Transform? ShakeTransform { get; init; }

    /// <summary>Above the pivot on the vehicle's view rail.</summary>
    public float NormalHeight { get; init; } = 4.6f;

    /// <summary>For a target far above. Low enough for the vehicle to stay in the picture while the view tilts up.</summary>
    public float MinFocusedHeightOffset { get; init; } = -4.4f;

    /// <summary>For a target far below.</summary>
    public float MaxFocusedHeightOffset { get; init; } = 2;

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

    /// <summary>A full turn takes about 2,900 pixels of mouse movement.</summary>
    public float NormalSensitivity { get; init; } = 0.7f;

    /// <summary>Multiplied by tan(FOV / 2), this slows a drag away from a target to about two thirds.</summary>
    public float FocusedSensitivity { get; init; } = 1.3f;

    public float MinSpeedSensitivity { get; init; } = 0.5f;
    public float MaxSpeedSensitivity { get; init; } = 1.5f;

    /// <summary>The seconds by which the camera trails its vehicle.</summary>
    public float VelocityOffsetScale { get; init; } = 0.04f;

    public float VelocityOffsetDamping { get; init; } = 3;

    /// <summary>Height above the pivot when a wall pushes the lens close. Keeps the guns in view, below the crosshair.</summary>
    public float CloseHeight { get; init; } = 1.8f;

    /// <summary>The view widens up to this to show the vehicle's wheels when the lens is that close, or looks up to a target.</summary>
    public float MaxFOV { get; init; } = 80;

    /// <summary>Height of the pivot above the ground.</summary>
    public float PivotHeight { get; init; } = 1.3f;

    /// <summary>Height of the subject above the pivot. Struts and poles between it and the lens are not drawn.</summary>
    public float SubjectHeight { get; init; } = 1.3f;

    public float CollisionDamping { get; init; } = 5;

    /// <summary>How far in front of a wall it is cut, so that no eaves, signs and lamps are left in the air.</summary>
    public float ObstacleOffset { get; init; } = 1.2f;

    /// <summary>Large enough to contain the corners of the near plane.</summary>
    public float SphereCastRadius { get; init; } = 0.55f;

    public CameraShake? CameraShake { get; set; }
    public CameraDesaturation? CameraDesaturation { get; set; }
}
