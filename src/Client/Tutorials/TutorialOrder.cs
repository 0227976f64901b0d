namespace Brakmoor.Client.Tutorials;

/// <summary>The canvas orders of what the tutorials lay over the screen. Highlighted elements lie below all of them, at 1000.</summary>
public static class TutorialOrder
{
    public const int Dialog = 1050, Hint = 1100, HintButton = 1150, Gesture = 1200;
}
