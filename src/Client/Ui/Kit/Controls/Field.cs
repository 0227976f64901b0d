/*
 * Draws the plate, frame, selection and caret of a one-line input, and keeps a row with a warning
 * icon and a note for its error. Setting Error drives both: Draw takes the frame colour from it,
 * and the row is active while the key is not empty.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A single-line text field. Errors are shown below it.</summary>
public sealed class Field : InputField
{
    private readonly Row _errorLine;
    private readonly Note _errorText;

    public Field() : base(new Label(), margin: 24)
    {
        Height = 72;
        // The row hangs outside the field: its bottom is 44 below the field's, so a height of 36
        // leaves a gap of 8.
        _errorLine = SceneObject.AddChild(new Row
        {
            Left = 0, Bottom = -44, Height = 36, Gap = Space.Inner, IsActive = false,
            Children = [new Icon("warning", 26) { Colour = Hue.Error }, _errorText = new Note { Colour = Hue.Error }],
        });
    }

    /// <summary>The localisation key of the error; empty if the input is valid.</summary>
    public string Error
    {
        get;
        set
        {
            Restyle(ref field, value);
            _errorText.SetLocalized(value);
            _errorLine.IsActive = value != "";
        }
    } = "";

    protected override void Draw(Pen pen)
    {
        pen.Plate(pen.Area, State == ControlState.Disabled ? Hue.Iron : Hue.Ink, 8);
        // An error takes precedence over focus, so a focused field with an error keeps the error
        // colour.
        if (Error != "" || HasFocus)
            pen.Frame(pen.Area, Error != "" ? Hue.Error : Hue.Bone, 4, 8, -4);
        if (!HasFocus)
            return;

        float middle = pen.Area.Centre.Y;
        pen.Fill(Rect.Between(Selection.From, middle - 20, Selection.To, middle + 20), Hue.Steel);
        pen.Plate(new Rect(Caret + 1, middle - 18, 4, 36), Hue.Gorse, 0, 2);
    }
}
