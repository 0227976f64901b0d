using Brakmoor.Engine.Modelling;

namespace Brakmoor.Engine.Tests.Rendering;

/// <summary>The smallest things that can be shown.</summary>
internal static class Shapes
{
    public static MeshData Cube(float size = 1)
    {
        var builder = new MeshBuilder();
        builder.Box(0, 0, 0, size, size, size, bevel: 0);
        return builder.Mesh;
    }
}
