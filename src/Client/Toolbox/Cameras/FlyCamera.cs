/*
 * Moves and turns the camera each frame while the mouse is captured; while it is free, only the
 * toggle key has an effect.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>A developer's camera that flies by W A S D and the mouse. The back-quote key frees the mouse and takes it again.</summary>
public sealed class FlyCamera : Component
{
    private const float DegreesPerPixel = 0.1f, Steepest = 89.9f;

    public float Speed { get; set; } = 1;
    public float MouseSensitivity { get; set; } = 1;
    public bool InvertMouse { get; set; }

    protected override void OnStart() => World.Input.CapturesMouse = true;

    protected override void OnUpdate()
    {
        var input = World.Input;
        if (input.CapturesMouse)
        {
            var way = new Vector3(Axis(Key.D, Key.A), 0, Axis(Key.W, Key.S));
            Transform.Position += Transform.TransformDirection(way) * (Speed * Clock.Delta);
            // The mouse delta is already a movement per frame, so it is not scaled by the frame
            // time as the speed is.
            Turn(input.Mouse.Delta * (DegreesPerPixel * MouseSensitivity));
        }

        if (input.WasPressed(Key.Grave))
            input.CapturesMouse = !input.CapturesMouse;
    }

    /// <summary>
    /// Gives 1, -1, or 0 when both keys or neither are held.
    /// </summary>
    private int Axis(Key more, Key less) => (World.Input.IsHeld(more) ? 1 : 0) - (World.Input.IsHeld(less) ? 1 : 0);

    private void Turn(Vector2 degrees)
    {
        var angles = Transform.LocalEulerAngles;
        // Wrapped before the clamp, because a pitch read as 350 would otherwise be clamped to 89.9
        // instead of counting as -10.
        float pitch = MathX.WrapAngle(angles.X) + (InvertMouse ? -degrees.Y : degrees.Y);
        Transform.LocalEulerAngles = new Vector3(MathX.Clamp(pitch, -Steepest, Steepest), angles.Y + degrees.X, 0);
    }
}
