using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>The view volume of a camera or a shadow map.</summary>
internal readonly struct Frustum
{
    private readonly Planes _planes;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var columns = Matrix4x4.Transpose(viewProjection);
        for (int axis = 0; axis < 3; axis++)
        {
            _planes[axis * 2] = columns.W + columns[axis];
            _planes[axis * 2 + 1] = columns.W - columns[axis];
        }
    }

    public bool Touches(Bounds bounds)
    {
        if (bounds.IsEmpty)
            return false;

        Vector3 centre = bounds.Centre, extents = bounds.Extents;
        foreach (var plane in _planes)
        {
            if (Vector3.Dot(plane.AsVector3(), centre) + Vector3.Dot(Vector3.Abs(plane.AsVector3()), extents) + plane.W < 0)
                return false;
        }
        return true;
    }

    [InlineArray(6)]
    private struct Planes
    {
        private Vector4 _first;
    }
}
