using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Finishes its camera's HDR image. A camera runs its first enabled effect; without one it applies only the tone curve.</summary>
public abstract class ImageEffect : CameraComponent
{
    /// <summary>Whether its settings change only with the graphics level. Otherwise even a still scene is drawn in every frame.</summary>
    protected internal virtual bool IsFixed => false;

    /// <param name="destination">Null for the screen.</param>
    protected internal abstract void OnRenderImage(RenderTarget source, RenderTarget? destination);
}
