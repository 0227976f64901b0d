using Brakmoor.Client.Ui.Kit;

namespace MorvelLib.UI;

/// <summary>The look of the dimming behind dialogs.</summary>
public sealed record PopUpBackgroundSetup
{
    public Colour Color { get; init; } = Hue.Ink.Fade(.8f);
}

/// <summary>Creates the dimming behind dialogs.</summary>
public static class PopUpBackgroundBuilder
{
    public static CanvasGroupFader MakePopUpBackground(PopUpBackgroundSetup setup) => new PopUpBackgroundAnim(setup.Color)
    {
        Name = "MorvelLib.PopUpBackground", SmoothTime = Motion.ScreenChange, UseUnscaledDeltaTime = true,
    };
}
