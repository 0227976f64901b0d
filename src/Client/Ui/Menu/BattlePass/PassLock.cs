using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The lock in the corner of a reward that needs the premium pass.</summary>
public sealed class PassLock : Plate
{
    public PassLock() : base(Hue.Ink)
    {
        Components = [Fade];
        IsFree = true;
        Right = Space.Inner;
        Top = Space.Inner;
        Width = 32;
        Height = 32;
        Cut = 8;
        Round = 6;
        CatchesPointer = false;
        Children = [new Icon("lock", 20) { Colour = Hue.Brass }];
    }

    public CanvasGroup Fade { get; } = new();
}
