using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A prop that also has leaves, which are baked with the map's foliage.</summary>
public interface IOvergrown
{
    /// <param name="seed">The seed that the prop is built with.</param>
    /// <param name="level">The level of detail: 0 is near, 2 across the map.</param>
    void Grow(MeshBuilder foliage, int seed, int level);
}
