/*
 * Adds a text field to the dialog and closes with its text. Setup stores the input data, lets the
 * base fill texts and buttons, then sizes, fills and validates the field. Later changes run
 * ValidateInput again, which switches the accept button, and Enter in the field clicks that
 * button. Decline and close return an empty text.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Asks for one line of text. Invalid input shows an error and disables the accept button.</summary>
[Window("InputBoxWindow")]
public sealed class InputBoxWindow : DialogWindow<InputBoxWindowResult>
{
    private const float RoomForError = 32, WidePanelWidth = 1040;
    private const int MaxLength = 100, MaxWideLength = 400;

    private readonly Field _Input;
    private InputBoxWindowSetupData _InputBoxWindowSetupData;

    [Template("Prefabs/UI/Windows/InputBoxWindow")]
    public InputBoxWindow() => Extras =
    [
        new Column
        {
            Padding = new Edges(0, Space.Inner, 0, RoomForError),
            Children = [_Input = new Field { Changed = ValidateInput, Entered = AcceptButton.Click }],
        },
    ];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        _InputBoxWindowSetupData = setupDataContainer.Get<InputBoxWindowSetupData>();
        base.Setup(setupDataContainer);
        Frame.Width = _InputBoxWindowSetupData.IsWide ? WidePanelWidth : PanelWidth;
        // Width and length limit are both set on each Setup, so nothing remains from an earlier,
        // wider use.
        _Input.MaxLength = _InputBoxWindowSetupData.IsWide ? MaxWideLength : MaxLength;
        _Input.Value = _InputBoxWindowSetupData.DefaultInput ?? "";
        // Checks the initial text as well, so an invalid default opens with its error and a
        // disabled accept button.
        ValidateInput(_Input.Value);
    }

    protected override void OnCameToFront()
    {
        base.OnCameToFront();
        _Input.TakeFocus();
        _Input.SelectAll();
    }

    protected override void OnAcceptButtonPressed() => CloseWith(new(InputBoxWindowResultCode.Accept, _Input.Value));

    protected override void OnDeclineButtonPressed() => CloseWith(new(InputBoxWindowResultCode.Decline, ""));

    protected override void OnCloseButtonPressed() => CloseWith(new(InputBoxWindowResultCode.Close, ""));

    private void ValidateInput(string input)
    {
        // Without a validation function each text is valid, even an empty one.
        bool isValid = _InputBoxWindowSetupData.Validation?.Invoke(input) ?? true;
        AcceptButton.IsDisabled = !isValid;
        _Input.Error = isValid ? "" : _InputBoxWindowSetupData.ValidationFailedMessageLocalizationKey ?? "";
    }
}
