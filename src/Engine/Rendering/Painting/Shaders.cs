namespace Brakmoor.Engine.Rendering;

/// <summary>The shaders of one window.</summary>
internal sealed class Shaders
{
    private readonly Shader _solid = new("solid.vert", "solid.frag");
    private readonly Shader _ground = new("solid.vert", "ground.frag");
    private readonly Shader _shell = new("solid.vert", "shell.frag");
    private readonly Shader _water = new("solid.vert", "water.frag");
    private readonly Shader _leaf = new("leaf.vert", "leaf.frag");
    private readonly Shader _beam = new("beam.vert", "beam.frag");

    public Shader Sprite { get; } = new("sprite.vert", "sprite.frag");
    public Shader Depth { get; } = new("depth.vert", "depth.frag");
    public Shader Sky { get; } = new("screen.vert", "sky.frag");
    public Shader Halo { get; } = new("halo.vert", "halo.frag");

    public Shader For(Shading shading) => shading switch
    {
        Shading.Ground => _ground,
        Shading.Foliage or Shading.Grass => _leaf,
        Shading.Shell => _shell,
        Shading.Air => _beam,
        Shading.Water => _water,
        _ => _solid,
    };
}
