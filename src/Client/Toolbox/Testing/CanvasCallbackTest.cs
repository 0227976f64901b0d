/*
 * Compares the parent with that of the previous late update, so several moves between two checks
 * log once, and a move there and back logs nothing.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>Logs when its element changes its size or its parent.</summary>
public sealed class CanvasCallbackTest : Element
{
    private SceneObject? _parent;

    protected override void OnCreated()
    {
        _parent = SceneObject.Parent;
        Box.SizeChanged += () => EngineLog.Info("TEST OnRectTransformDimensionsChange");
    }

    protected override void OnLateUpdate()
    {
        if (_parent != SceneObject.Parent)
            EngineLog.Info("TEST OnTransformParentChanged");
        _parent = SceneObject.Parent;
    }
}
