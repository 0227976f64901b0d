/*
 * Shows one button in two guises, with SetState changing its role and label together.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu.Disassembling;

/// <summary>One button that asks either to choose items or to recycle them.</summary>
public sealed class InsertOrDisassemleWidget : Element
{
    public InsertOrDisassemleWidget()
    {
        // The button must exist before SetState runs, because that writes to it.
        Children = [Button = new Button()];
        SetState(State.Insert);
    }

    public enum State { Insert = 0, Disassemble = 1 }

    public Button Button { get; }

    /// <summary>
    /// Any value but Disassemble gives the Choose look.
    /// </summary>
    public void SetState(State state)
    {
        Button.Role = state == State.Disassemble ? Role.Risk : Role.Main;
        Button.Text = state == State.Disassemble ? "Menu/UI/Disassembling/Recycle" : "Menu/UI/Disassembling/Choose";
    }
}
