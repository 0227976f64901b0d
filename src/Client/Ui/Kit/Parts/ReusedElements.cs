namespace Brakmoor.Client.Ui.Kit;

/// <summary>Lists of elements that are kept for the next time they are shown.</summary>
public static class ReusedElements
{
    /// <summary>Shows each item by one element. Missing elements are added, and those left over are hidden.</summary>
    /// <param name="add">Returns a new element that is already in its place.</param>
    public static void ShowEach<TElement, TItem>(
        this List<TElement> elements, IReadOnlyList<TItem> items, Func<TElement> add, Action<TElement, TItem> show)
        where TElement : Element
    {
        while (elements.Count < items.Count)
            elements.Add(add());

        foreach (var (index, element) in elements.Index())
        {
            element.IsActive = index < items.Count;
            if (element.IsActive)
                show(element, items[index]);
        }
    }
}
