/*
 * Builds the complete panel in its constructor. An exception that yields a FailureText with a
 * title in the current language is explained in those words; any other is described by its raw
 * message and the path of the log file. Below either stand two buttons, one that quits and one
 * that runs the caller's way out.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.App;

/// <summary>Reports a loading failure and offers a way out. Uses no service, since any of them may be the one that failed.</summary>
public sealed class FailurePanel : Panel
{
    public FailurePanel(World world, LoadingText title, Task? task, Exception exception, WayOut wayOut)
    {
        var language = world.Screen.Language;
        // The folder is null in a world that persists nothing, but Path.Combine in DescribeFault
        // throws on null.
        string folder = world.Application.DataFolder ?? "";
        // Names the task in front of the message, unless the failure belongs to none.
        string cause = task == null ? exception.Message : $"{task}: {exception.Message}";
        Width = 808;
        Flow = Flow.Column;
        Padding = Space.Panel;
        Gap = Space.Part;
        // A lookup that gives back the key itself counts as a missing text. Such a FailureText is
        // passed over, so the player sees the cause and not a bare key.
        Children =
        [
            .. FailureText.Of(exception) is { } text && language.Get(text.TitleKey) != text.TitleKey
                ? Explain(text, folder)
                : DescribeFault(title.In(language), cause, LoadingText.Advice.In(language), folder),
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

    private static SceneObject[] Explain(FailureText text, string dataFolder) =>
    [
        new Heading(text.TitleKey) { Lines = 2 },
        new Body(text.MessageKey, text.Detail),
        new Note(text.HintKey, dataFolder) { Lines = 0, Colour = Hue.Fog },
    ];

    /// <summary>For a fault of the program, and for any failure before the texts are loaded.</summary>
    private static SceneObject[] DescribeFault(string title, string cause, string advice, string dataFolder) =>
    [
        new Heading(title),
        new Note { Value = cause, IsPlain = true, Lines = 4, Colour = Hue.Warning },
        new Body(advice),
        new Note { Value = System.IO.Path.Combine(dataFolder, LogFile.Name), IsPlain = true, Lines = 2, Colour = Hue.Fog },
    ];
}
