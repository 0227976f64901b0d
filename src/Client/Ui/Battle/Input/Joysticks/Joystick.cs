using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>One steering scheme: a stick and the processor that turns it into throttle and rudder.</summary>
public abstract class Joystick : Element
{
    protected Joystick(MovementInputProcessor processor, MovementJoystickWidget widget)
    {
        Processor = processor;
        MovementJoystickWidget = widget;
        widget.Initialize(processor);
        widget.Left = Space.Edge;
        widget.Bottom = Space.Edge;
        Children = [widget];
    }

    /// <summary>The id stored in the settings.</summary>
    public abstract int Id { get; }

    public MovementInputProcessor Processor { get; }
    public MovementJoystickWidget MovementJoystickWidget { get; }

    public void ProcessMovementInput(VehicleController vehicle) => Processor.ProcessMovementInput(vehicle, MovementJoystickWidget.Value);
}

/// <summary>Drives where the stick points; the first push decides between forward and reverse.</summary>
public sealed class Joystick1() : Joystick(new MovementInputProcessorJ1(), new MovementJoystick1Widget())
{
    public override int Id => 0;
}

/// <summary>Drives where the stick points, in reverse while that is behind the vehicle.</summary>
public sealed class Joystick2() : Joystick(new MovementInputProcessorJ2(), new MovementJoystick2Widget())
{
    public override int Id => 1;
}

/// <summary>Vehicle-relative steering.</summary>
public sealed class Joystick3() : Joystick(new MovementInputProcessorJ3(), new MovementJoystick3Widget())
{
    public override int Id => 2;
}
