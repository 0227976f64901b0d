namespace Brakmoor.Client.Tutorials;

/// <summary>Lets a tutorial highlight part of the screen.</summary>
public static class TutorialExtensions
{
    /// <summary>Lifts an element above the tutorial's overlay, or puts it back as it was.</summary>
    /// <param name="enableControl">Whether the lifted element receives pointer input.</param>
    public static void HighlightUIElement(this SceneObject element, bool highlight, bool enableControl = true, int sortingOrder = 1000)
    {
        element.Get<Highlight>()?.PutBack();
        if (highlight)
            element.AddComponent<Highlight>().Lift(sortingOrder, enableControl);
    }
}
