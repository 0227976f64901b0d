namespace Brakmoor.Client.Toolbox;

/// <summary>Gives a row soft outer edges: only its first element fades to the left, and only its last to the right.</summary>
public sealed class BorderFadeGroup(float width = 100) : Component
{
    protected override void OnEnabled() => Refresh();

    protected override void OnChildrenChanged() => Refresh();

    private void Refresh()
    {
        var elements = SceneObject.Children.Where(child => child.IsActive).Select(child => child.Get<BorderFadeElement>())
            .OfType<BorderFadeElement>().ToList();
        foreach (var element in elements)
        {
            element.OffsetLeft(element == elements[0] ? width : 0);
            element.OffsetRight(element == elements[^1] ? width : 0);
        }
    }
}
