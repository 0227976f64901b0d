using Brakmoor.Client.Ui.Kit;

namespace MorvelLib.UI;

/// <summary>One line at the bottom edge of any screen, such as the countdown to a maintenance. It takes no clicks.</summary>
public sealed class GenericStatusMessage : Plate
{
    private readonly Note _text;

    [Template(Gui.Folder + nameof(GenericStatusMessage))]
    public GenericStatusMessage() : base(Hue.Warning)
    {
        Bottom = 4;
        Height = 36;
        Cut = 8;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Padding = (Space.Part, 0);
        Children = [new Icon("warning", 24) { Colour = Hue.Ink }, _text = new Note { Colour = Hue.Ink, IsPlain = true }];
    }

    public string Message { get => _text.Value; set => _text.Value = value; }

    // A second one stands above the first.
    protected override void OnStart() => Bottom += (World.FindAll<GenericStatusMessage>().Count - 1) * (Height + 4);
}
