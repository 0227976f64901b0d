namespace Brakmoor.Client.Ui.Kit;

/// <summary>Who destroyed whom.</summary>
public sealed class KillLine : Plate
{
    public const float LineHeight = 40;

    private readonly Note _killer = new() { IsPlain = true }, _victim = new() { IsPlain = true };

    public KillLine() : base(Hue.OverBattle)
    {
        Height = LineHeight;
        Cut = 8;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Padding = (Space.Part, 0);
        Children = [_killer, new Icon("skull", 24), _victim];
    }

    public void Show((string Name, Colour Team) killer, (string Name, Colour Team) victim)
    {
        (_killer.Value, _killer.Colour) = killer;
        (_victim.Value, _victim.Colour) = victim;
    }
}
