using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>Owns the map of its camera's moving shadows: large and soft where the graphics level supports that, and in portraits.</summary>
public sealed class ShadowsBufferGenerator : BufferGenerator
{
    private const int SoftSize = 2048, HardSize = 1024, LowestSize = 512;

    private int _size;

    public static bool ShadowsBufferSupported => GraphicsService.ShadowsBufferSupported;

    public override string ShaderMapName => Camera.ShadowsBuffer;
    public override TargetFormat Format => TargetFormat.Depth;
    public override int RTWidth => _size;
    public override int RTHeight => _size;

    public void ApplySettings()
    {
        int hardSize = GraphicsService.Level == 0 ? LowestSize : HardSize;
        Camera.HasSoftShadows = ShadowsBufferSupported || Camera.Portrait != null;
        _size = Camera.HasSoftShadows ? SoftSize : hardSize;
    }

    protected override void OnCreated()
    {
        GraphicsService.Follow(this, ApplySettings);
        ApplySettings();
    }
}
