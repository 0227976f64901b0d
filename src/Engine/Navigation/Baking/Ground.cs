namespace Brakmoor.Engine.Navigation;

/// <summary>A face hit by a vertical ray. <c>Up</c> is its normal's y: 1 on level ground, below 0 on ceilings.</summary>
public readonly record struct Face(float Height, float Up);

/// <summary>The geometry that a bake samples.</summary>
public interface IGround
{
    /// <summary>Adds all static faces above and below a point, in any order. Called from several threads.</summary>
    void Probe(float x, float z, List<Face> faces);
}
