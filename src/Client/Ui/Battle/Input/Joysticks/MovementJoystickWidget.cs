/*
 * Draws the dial and its handle from the stick value kept by the base class, and holds the
 * processor for the steering scheme. Joystick calls Initialize while it is being constructed;
 * until then Processor is null, so subclasses check it.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The stick that drives, as a dial with its handle.</summary>
public abstract class MovementJoystickWidget : JoystickWidget, ISwitchElement
{
    public const float Size = 128;

    protected const float HandleRadius = 18;

    protected MovementJoystickWidget() => (Width, Height) = (Size, Size);

    protected MovementInputProcessor? Processor { get; private set; }

    /// <summary>
    /// Fades the dial only; the handle is drawn at full strength.
    /// </summary>
    protected float Opacity { get; set => Restyle(ref field, value); } = 1;

    /// <summary>
    /// A value of (1, 0) puts the handle at (96, 64), and its edge at 114 stays inside the dial.
    /// </summary>
    protected Vector2 Handle => new Vector2(Size / 2) + Value * Travel;

    /// <summary>Only the first call has an effect.</summary>
    public void Initialize(MovementInputProcessor processor) => Processor ??= processor;

    public void SetActive(bool active) => IsActive = active;

    protected override void Draw(Pen pen)
    {
        pen.Disc(pen.Area.Centre, Size / 2, Hue.OverBattle.Fade(Opacity));
        pen.Disc(Handle, HandleRadius, Hue.Bone);
    }
}

/// <summary>Vehicle-relative steering needs no hint.</summary>
public sealed class MovementJoystick3Widget : MovementJoystickWidget;
