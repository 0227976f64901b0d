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
        if (elements is [var only])
        {
            only.SetLone(width);
        }
        else if (elements is [var first, .. var middle, var last])
        {
            first.SetFirst(width);
            middle.ForEach(element => element.SetMiddle());
            last.SetLast(width);
        }
    }
}
