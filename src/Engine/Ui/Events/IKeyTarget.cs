namespace Brakmoor.Engine.Ui;

/// <summary>An element that can be reached with the Tab key and receives keyboard input while it has the focus.</summary>
public interface IKeyTarget
{
    bool TakesFocus => true;

    void OnFocus(bool hasFocus);
    void OnKey(KeyPress press);
    void OnText(string text) { }
}
