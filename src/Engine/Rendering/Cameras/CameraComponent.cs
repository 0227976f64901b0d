namespace Brakmoor.Engine.Rendering;

/// <summary>A component that takes part in the rendering of the camera on its object.</summary>
public abstract class CameraComponent : Component
{
    public Camera Camera => field ??= SceneObject.Get<Camera>() ?? throw new InvalidOperationException($"{this} needs a camera.");

    /// <summary>Called before each image that the camera draws, while this component is enabled.</summary>
    protected internal virtual void OnPreRender() { }
}
