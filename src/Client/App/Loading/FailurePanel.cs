using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>Reports a loading failure and offers a way out. Uses no service, since any of them may be the one that failed.</summary>
public sealed class FailurePanel : Panel
{
    public FailurePanel(World world, LoadingText title, string cause, WayOut wayOut)
    {
        var language = world.Screen.Language;
        string logFile = System.IO.Path.Combine(world.Application.DataFolder ?? "", LogFile.Name);
        Width = 808;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        Children =
        [
            new Heading(title.In(language)),
            new Note { Value = cause, IsPlain = true, Lines = 4, Colour = Hue.Warning },
            new Body(LoadingText.Advice.In(language)),
            new Note { Value = logFile, IsPlain = true, Lines = 2, Colour = Hue.Fog },
            new Row
            {
                Gap = Space.Part, Padding = new Edges(0, Space.Part, 0, 0),
                Children =
                [
                    new Button(LoadingText.Quit.In(language)) { Height = 80, Grow = 1, Clicked = world.Application.Quit },
                    new Button(wayOut.Words.In(language)) { Role = Role.Main, Height = 80, Grow = 1, Clicked = wayOut.Take },
                ],
            },
        ];
    }
}
