using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>What a host shows while it has no item.</summary>
public sealed class EmptyCard : Graphic
{
    /// <param name="icon">A plus invites the player to fill the host; any other icon is shown muted.</param>
    public EmptyCard(string key = "", string icon = "plus") => Children =
    [
        WeaponClass = new WeaponTypeWidget(24) { Left = 14, Top = 14, IsActive = false },
        new Column
        {
            Left = Space.Inner, Right = Space.Inner, Gap = 12,
            Children =
            [
                new Icon(icon, 44) { Colour = icon == "plus" ? Hue.Gorse : Hue.Fog },
                Caption = new Note(key) { Lines = 2, Align = .5f },
            ],
        },
    ];

    public Text Caption { get; }

    /// <summary>The weapon class that a slot takes. Hidden until it is set up.</summary>
    public WeaponTypeWidget WeaponClass { get; }

    protected override void Draw(Pen pen)
    {
        pen.Plate(pen.Area, Hue.OverHangar);
        pen.Frame(pen.Area, Hue.Steel, gap: -4);
    }
}
