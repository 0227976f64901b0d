namespace Brakmoor.Engine.Rendering;

/// <summary>What a camera offers its image effect besides colour.</summary>
public enum DepthTextureMode
{
    None,
    Depth,
    DepthNormals,
}
