/*
 * Lays out the killer's name, a skull icon and the victim's name in one row, and shares out the
 * width between the names. Show overwrites both texts, colours and widths, so one line can be used
 * again for another kill.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>Who destroyed whom.</summary>
public sealed class KillLine : Plate
{
    public const float LineHeight = 40, Widest = 368;

    private const float IconSize = 24;

    private readonly Note _killer = new() { IsPlain = true }, _victim = new() { IsPlain = true };

    public KillLine() : base(Hue.OverBattle)
    {
        Height = LineHeight;
        Cut = 8;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Padding = (Space.Part, 0);
        Children = [_killer, new Icon("skull", IconSize), _victim];
    }

    public void Show((string Name, Colour Team) killer, (string Name, Colour Team) victim)
    {
        (_killer.Value, _killer.Colour) = killer;
        (_victim.Value, _victim.Colour) = victim;

        // A long name gets half of the line, plus whatever the other name does not need.
        float room = Widest - IconSize - 2 * (Space.Part + Gap);
        // With a room of 300, names of 250 and 100 get max(150, 200) = 200 and 100, while two
        // names of 250 get 150 each.
        _killer.Width = Math.Min(_killer.PreferredWidth, Math.Max(room / 2, room - _victim.PreferredWidth));
        _victim.Width = Math.Min(_victim.PreferredWidth, Math.Max(room / 2, room - _killer.PreferredWidth));
    }
}
