namespace Brakmoor.Client.Toolbox;

/// <summary>When enabled, shrinks its object if there is less than the given width for it.</summary>
/// <param name="measured">The box whose width counts; the parent's if null.</param>
public sealed class PanelWidthScaler(float minWidth, Box? measured = null) : Component
{
    protected override void OnEnabled()
    {
        if ((measured ?? SceneObject.Parent?.Transform) is Box box)
            Transform.LocalScale = new Vector3(MathF.Min(1, box.Width / minWidth));
    }
}
