using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Owns a buffer that its camera's shaders read, and publishes it to the camera by name while it is enabled.</summary>
public abstract class BufferGenerator : CameraComponent
{
    public RenderBuffer RenderBuffer => field ??= CreateBuffer();

    public virtual string ShaderMapName => "_MapName";
    public virtual bool RefreshShaderMap => true;
    public virtual bool RequireDepth => true;
    public virtual TargetFormat Format => TargetFormat.Colour;
    public virtual int RTWidth => World.Application.ScreenSize.Width;
    public virtual int RTHeight => World.Application.ScreenSize.Height;
    public virtual float Downsample => 1;

    /// <summary>Returns true if a new target was allocated. A disabled generator allocates nothing.</summary>
    public bool RefreshRT()
    {
        if (!IsRunning || !RenderBuffer.RefreshRT(RTWidth, RTHeight))
            return false;

        if (RefreshShaderMap)
            Camera.ShaderMaps[ShaderMapName] = RenderBuffer.RenderTexture!;
        return true;
    }

    public void ReleaseRT()
    {
        Camera.ShaderMaps.Remove(ShaderMapName);
        RenderBuffer.ReleaseRT();
    }

    protected internal override void OnPreRender() => RefreshRT();

    protected override void OnEnabled() => RefreshRT();

    protected override void OnDisabled() => ReleaseRT();

    private RenderBuffer CreateBuffer() => new(RequireDepth, Format, Downsample) { Name = $"{GetType().Name}_{SceneObject.Scene?.Name}" };
}
