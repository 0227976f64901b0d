namespace Brakmoor.Playground.Ui;

/// <summary>Asks before something is lost. The safe answer is the main one and stands on the right.</summary>
internal sealed class QuestionPanel : Panel
{
    public QuestionPanel(string key, params object[] values)
    {
        Width = 584;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        Children =
        [
            new Heading($"{key}/Title", values),
            new Body($"{key}/Message", values),
            new Row
            {
                Gap = Space.Part, Padding = new Edges(0, Space.Part, 0, 0),
                Children =
                [
                    new Button($"{key}/Accept") { Role = Role.Risk, Height = 80, Grow = 1, Clicked = () => Answer(true) },
                    new Button($"{key}/Decline") { Role = Role.Main, Height = 80, Grow = 1, Clicked = () => Answer(false) },
                ],
            },
        ];
    }

    public Action<bool>? Answered { get; set; }

    private void Answer(bool accepted)
    {
        Answered?.Invoke(accepted);
        Popup.Close(this);
    }
}
