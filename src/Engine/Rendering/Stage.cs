namespace Brakmoor.Engine.Rendering;

/// <summary>All renderers, lights and cameras of a world. Kept up to date with or without a window.</summary>
public sealed class Stage
{
    private readonly List<Renderer> _renderers = [];

    public Quality Quality { get; set; } = Quality.High;

    /// <summary>Whether <see cref="InstancedRenderer"/>s are drawn.</summary>
    public bool SupportsInstancing { get; set; } = true;

    /// <summary>Of the enabled cameras without a target, the one with the highest priority; of equals, the one enabled last.</summary>
    public Camera? MainCamera
    {
        get
        {
            Camera? main = null;
            foreach (var camera in Cameras)
            {
                if (camera.Target == null && (main == null || camera.Priority >= main.Priority))
                    main = camera;
            }
            return main;
        }
    }

    public SceneLight? Light => Lights.Count > 0 ? Lights[^1] : null;

    /// <summary>Whether a canvas hides it completely. The main camera then draws nothing.</summary>
    public bool IsHidden { get; internal set; }

    /// <summary>Null without a window.</summary>
    public ScenePainter? Painter { get; internal set; }

    /// <summary>Random numbers for visuals only, so that effects do not disturb the world's own sequence.</summary>
    public RandomSource Random { get; } = new();

    internal List<Renderer> Renderers => _renderers;
    internal List<Camera> Cameras { get; } = [];
    internal List<SceneLight> Lights { get; } = [];
    internal List<Lamp> Lamps { get; } = [];
    internal LightProbeGrid? LightProbes { get; set; }

    internal void Add(Renderer renderer)
    {
        renderer.StageIndex = _renderers.Count;
        _renderers.Add(renderer);
    }

    internal void Remove(Renderer renderer)
    {
        if (renderer.StageIndex is not { } index)
            return;

        var last = _renderers[^1];
        _renderers[index] = last;
        last.StageIndex = index;
        _renderers.RemoveAt(_renderers.Count - 1);
        renderer.StageIndex = null;
    }
}
