namespace Brakmoor.Engine.Rendering;

/// <summary>Lights the scene around its object. Of several, the one enabled last holds; with none it is a clear day.</summary>
public sealed class SceneLight : Component
{
    /// <summary>Each look has its own shaders, so do not animate it.</summary>
    public Look Look { get; set; } = Look.Daylight;

    /// <summary>How far from the object still things throw shadows.</summary>
    public float StillShadowReach { get; set; } = 90;

    /// <summary>How far moving things throw shadows: around a point ahead of the camera, or indoors around the object.</summary>
    public float MovingShadowReach { get; set; } = 24;

    public bool HasMovingShadows { get; set; } = true;

    /// <summary>No sky, no mud, and every model at its finest.</summary>
    public bool IsIndoors { get; set; }

    /// <summary>The ground is level with the object, polished, and mirrors what stands on it.</summary>
    public bool HasMirrorFloor { get; set; }

    protected override void OnEnabled() => World.Stage.Lights.Add(this);

    protected override void OnDisabled() => World.Stage.Lights.Remove(this);
}
