/*
 * Lays out an icon and an upper-case note in a low row, both in the ink that Hue.On picks to
 * contrast with the plate; callers change the wording through Text.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A word or number on a small plate.</summary>
public sealed class Tag : Plate
{
    public Tag(Colour colour, string key = "", string icon = "") : base(colour)
    {
        var ink = Hue.On(colour);
        Height = 32;
        Cut = 8;
        Round = 4;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = 4;
        Padding = (Space.Inner, 0);
        Children =
        [
            new Icon(icon, 20) { Colour = ink, IsActive = icon != "" },
            Text = new Note(key) { ForceCase = CapsMode.Upper, Colour = ink },
        ];
    }

    public Text Text { get; }
}
