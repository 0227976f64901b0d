using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>The state shared by the battle camera's processes. Angles are in degrees.</summary>
public sealed class GameCameraData
{
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public float FOV { get; set; }

    public ICameraTarget? Target { get => field.IfAlive(); set; }
    public ICameraFocus? FocusController { get => field.IfAlive(); set; }
    public GameInput? GameInput { get => field.IfAlive(); set; }

    /// <summary>The view direction as seen from above.</summary>
    public Vector3 PlaneForward { get; set; }

    public float Height { get; set; }
    public float HorDistance { get; set; }
    public Vector3 VelocityOffset { get; set; }

    /// <summary>The turn to make in this frame.</summary>
    public float HorizontalAngleDelta { get; set; }

    public float VerticalAngle { get; set; }
    public float InputVelocitySensitivityCoeff { get; set; }
    public float Sensitivity { get; set; }
    public bool SmoothMoveToNewTarget { get; set; }

    /// <summary>The fronts of the walls between the lens and the vehicle; see <see cref="Camera.Cuts"/>.</summary>
    public List<Cut> Cuts { get; } = [];

    public float TargetHeight { get; set; }
    public float TargetHorDistance { get; set; }
    public float TargetVerticalAngle { get; set; }
    public float TargetFOV { get; set; }

    /// <summary>This frame's drag to the right.</summary>
    public float Drag => GameInput?.ScreenInputWidget.CurrentTouchDelta.X ?? 0;

    public IFocusable? FocusedTarget => FocusController?.FocusedTarget.IfAlive();
}
