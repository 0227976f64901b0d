using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Toolbox;

/// <summary>Has the main camera offer depth, and draws the image of its own camera through a module.</summary>
public sealed class RenderDepthMap(PostProcessModule module) : ImageEffect
{
    protected override void OnStart() => World.Stage.MainCamera?.DepthTextureMode = DepthTextureMode.Depth;

    protected override void OnRenderImage(RenderTarget source, RenderTarget? destination) => module.ProcessImage(destination, source);

    protected override void OnDestroyed() => module.Dispose();
}
