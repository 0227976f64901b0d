namespace Brakmoor.Client.Ui.Kit;

/// <summary>Who destroyed whom, and with what.</summary>
public sealed class KillLine : Plate
{
    public KillLine((string Name, Colour Team) killer, string weaponIcon, (string Name, Colour Team) victim) : base(Hue.OverBattle)
    {
        Height = 40;
        Cut = 8;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = Space.Part;
        Padding = (Space.Part, 0);
        Children =
        [
            new Note { Value = killer.Name, Colour = killer.Team, IsPlain = true },
            new Icon(weaponIcon, 26),
            new Note { Value = victim.Name, Colour = victim.Team, IsPlain = true },
        ];
    }
}
