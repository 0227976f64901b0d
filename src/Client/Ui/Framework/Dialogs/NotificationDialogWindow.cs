namespace Brakmoor.Client.Ui.Framework;

/// <summary>A notice or a question whose result is the button that was pressed.</summary>
[Window("DialogWindow")]
public class NotificationDialogWindow : DialogWindow<DialogWindowResult>
{
    [Template("Prefabs/UI/Windows/DialogWindow")]
    public NotificationDialogWindow() { }

    protected override void OnAcceptButtonPressed() => CloseWith(DialogWindowResult.Accept);

    protected override void OnDeclineButtonPressed() => CloseWith(DialogWindowResult.Decline);

    protected override void OnCloseButtonPressed() => CloseWith(DialogWindowResult.Close);
}
