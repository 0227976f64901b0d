using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>One full-screen image operation with its own material. Disposing it frees its intermediate targets.</summary>
public abstract class PostProcessModule : IDisposable
{
    public abstract string ShaderName { get; }

    internal ImageMaterial RenderMaterial => field ??= new ImageMaterial(ShaderName);

    /// <summary>Needs an open window, and leaves the screen as the target.</summary>
    /// <param name="destination">Null for the screen.</param>
    public void ProcessImage(RenderTarget? destination, params ReadOnlySpan<RenderTarget> source)
    {
        Gpu.TakeOver();
        try
        {
            Rlgl.DisableColorBlend();
            Rlgl.DisableDepthTest();
            Rlgl.DisableBackfaceCulling();
            OnProcessImage(destination, source);
        }
        finally
        {
            Gpu.HandBack();
        }
    }

    public virtual void Dispose() { }

    private protected abstract void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source);
}
