using Brakmoor.Client.Ui.Kit;

namespace MorvelLib.UI;

/// <summary>One line at the bottom edge of any screen, such as the countdown to a maintenance. It takes no clicks.</summary>
public sealed class GenericStatusMessage : Plate
{
    /// <summary>From the edge, and between two messages.</summary>
    private const float Distance = 4;

    private readonly Note _text;

    [Template(Gui.Folder + nameof(GenericStatusMessage))]
    public GenericStatusMessage() : base(Hue.Warning)
    {
        Bottom = Distance;
        Height = 36;
        Cut = 8;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Padding = (Space.Part, 0);
        Children = [new Icon("warning", 24) { Colour = Hue.Ink }, _text = new Note { Colour = Hue.Ink, IsPlain = true }];
    }

    public string Message { get => _text.Value; set => _text.Value = value; }

    /// <summary>Takes the lowest place in which there is no other message.</summary>
    protected override void OnStart()
    {
        float[] taken = [.. World.FindAll<GenericStatusMessage>().Where(message => message != this).Select(message => message.Bottom)];
        while (taken.Contains(Bottom))
            Bottom += Height + Distance;
    }
}
