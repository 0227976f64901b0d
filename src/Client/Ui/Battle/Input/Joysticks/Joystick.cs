using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One way of steering: a stick, and what makes throttle and rudder of it.</summary>
public abstract class Joystick : Element
{
    protected Joystick(MovementInputProcessor processor, MovementJoystickWidget widget)
    {
        (Processor, MovementJoystickWidget) = (processor, widget);
        widget.Initialize(processor);
        (widget.Left, widget.Bottom) = (Space.Edge, Space.Edge);
        Children = [widget];
    }

    /// <summary>As the settings store it.</summary>
    public abstract int Id { get; }

    public MovementInputProcessor Processor { get; }
    public MovementJoystickWidget MovementJoystickWidget { get; }

    public void ProcessMovementInput(VehicleController vehicle) => Processor.ProcessMovementInput(vehicle, MovementJoystickWidget.Value);
}

/// <summary>Drives where the stick points; the first push settles whether forward or in reverse.</summary>
public sealed class Joystick1() : Joystick(new MovementInputProcessorJ1(), new MovementJoystick1Widget())
{
    public override int Id => 0;
}

/// <summary>Drives where the stick points, in reverse while that is behind the vehicle.</summary>
public sealed class Joystick2() : Joystick(new MovementInputProcessorJ2(), new MovementJoystick2Widget())
{
    public override int Id => 1;
}

/// <summary>The stick is pedal and wheel.</summary>
public sealed class Joystick3() : Joystick(new MovementInputProcessorJ3(), new MovementJoystick3Widget())
{
    public override int Id => 2;
}
