/*
 * Puts a ButtonWithState on a plate with its key and a word, whose colour follows the pressed
 * state on each update; what the command does is up to the subscribers of Button's event.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A command for all weapons, with its key and label.</summary>
public sealed class CommandButton : Plate
{
    private readonly Note _word;

    public CommandButton(string textKey, Key key) : base(Hue.OverBattle)
    {
        Height = 48;
        Cut = 8;
        Flow = Flow.Row;
        Gap = Space.Inner;
        Padding = new Edges(Space.Inner, 0, Space.Part, 0);
        Components = [Button = new ButtonWithState(key)];
        Children = [key == Key.MouseLeft ? new Icon("mouse-left") : new KeyHint(key, 28), _word = new Note(textKey)];
    }

    public ButtonWithState Button { get; }

    protected override void OnUpdate() => _word.Colour = Button.IsPressed ? Hue.Gorse : Hue.Bone;
}
