using Brakmoor.Client.Ui.Framework;

namespace QV.UI.Menu.Hangar;

/// <summary>An arrow that switches to the next or previous deck slot.</summary>
public sealed class ChangeObservedSlotButton : SignalButton<ChangeObservedSlotSignal>
{
    public ChangeObservedSlotButton(MoveDirection direction) : base(icon: direction == MoveDirection.Next ? "arrow" : "back")
    {
        Direction = direction;
        Width = Height;
    }

    /// <summary>The direction in which the button switches.</summary>
    public enum MoveDirection { Next = 0, Previous = 1 }

    public MoveDirection Direction { get; }

    protected override ChangeObservedSlotSignal CreateSignal() => new(Direction == MoveDirection.Next ? 1 : -1);
}
