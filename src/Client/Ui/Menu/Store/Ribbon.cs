using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A discount or a bonus on a coloured plate. It is hidden while its text is empty.</summary>
public sealed class Ribbon : Plate
{
    private readonly Text _text;

    public Ribbon(TextStyle style) : base(Hue.Lichen)
    {
        Height = style.Size + 20;
        Cut = 12;
        Round = 6;
        CatchesPointer = false;
        Flow = Flow.Row;
        Padding = (14, 0);
        Children = [_text = new Text(style) { Colour = Hue.Ink }];
    }

    public string Value
    {
        set
        {
            _text.Value = value;
            IsActive = value != "";
        }
    }
}
