namespace Brakmoor.Client.Tutorials;

/// <summary>How a tutorial points at a part of the screen.</summary>
public static class TutorialExtensions
{
    /// <summary>Lifts an element above the tutorial's overlay, or puts it back as it was.</summary>
    /// <param name="enableControl">Whether the pointer meets it up there.</param>
    public static void HighlightUIElement(this SceneObject element, bool highlight, bool enableControl = true, int sortingOrder = 1000)
    {
        element.Get<Highlight>()?.PutBack();
        if (highlight)
            element.AddComponent<Highlight>().Lift(sortingOrder, enableControl);
    }
}
