using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The padlock on a locked card, with the condition that opens it.</summary>
internal sealed class CardLock : Element
{
    private readonly Tag _condition;

    public CardLock(float iconSize)
    {
        Flow = Flow.CentredColumn;
        Gap = Space.Inner;
        Children = [new Icon("lock", iconSize), new Row { Flow = Flow.CentredRow, Children = [_condition = new Tag(Hue.Halo)] }];
    }

    /// <param name="condition">Null hides the lock.</param>
    public void Show(string? condition)
    {
        IsActive = condition != null;
        _condition.IsActive = !string.IsNullOrEmpty(condition);
        _condition.Text.Value = condition ?? "";
    }
}
