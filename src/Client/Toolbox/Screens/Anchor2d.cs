namespace MorvelLib.UI;

/// <summary>Keeps its object at the position of another element.</summary>
public sealed class Anchor2d(Element target) : Component
{
    protected override void OnLateUpdate()
    {
        if (target.IsAlive())
            Transform.Position = target.Transform.Position;
    }
}
