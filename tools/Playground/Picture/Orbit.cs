/*
 * Turns the mouse into movements of a camera round a fixed point, and sets the graphics level from
 * the keyboard.
 */
using Brakmoor.Client.Render;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>Keeps its object looking at a point: dragging circles it, the wheel comes closer, 1 to 3 choose the graphics level.</summary>
internal sealed class Orbit(Vector3 target) : Component
{
    private const float DegreesPerPixel = 0.25f;

    private Vector2 _mouse;

    /// <summary>A main camera that can be moved by hand.</summary>
    public static SceneObject Camera(Vector3 eye, Vector3 target, float fieldOfView = 60)
    {
        var camera = Lenses.ForBattle(new Camera { FieldOfView = fieldOfView });
        // OnEnabled aims from wherever the object stands, so the position is set before the
        // component is added.
        camera.Transform.Position = eye;
        return camera.SceneObject.AddComponent(new Orbit(target));
    }

    protected override void OnEnabled() => Transform.LookAt(target);

    protected override void OnUpdate()
    {
        var input = World.Input;
        var drag = input.Touches.Count > 0 ? (input.Mouse.Position - _mouse) * DegreesPerPixel : Vector2.Zero;
        // Stored even when nothing is dragged, so that a new drag starts from the current position
        // and doesn't jump.
        _mouse = input.Mouse.Position;
        if (drag != Vector2.Zero || input.Wheel != 0)
        {
            // Sideways drags turn about the vertical, others about the camera's own right axis;
            // 100 pixels make 25 degrees.
            var turn = Quaternion.Yaw(drag.X) * Quaternion.AngleAxis(-drag.Y, Transform.Right);
            // Each wheel step multiplies the distance by 0.9, from 10 to 9 to 8.1, so it never
            // reaches zero.
            Transform.Position = target + turn.Rotate(Transform.Position - target) * MathF.Pow(0.9f, input.Wheel);
            Transform.LookAt(target);
        }

        if (input.WasPressed(Key.Digit1))
            GraphicsService.Level = 0;
        else if (input.WasPressed(Key.Digit2))
            GraphicsService.Level = 1;
        else if (input.WasPressed(Key.Digit3))
            GraphicsService.Level = 2;
    }
}
