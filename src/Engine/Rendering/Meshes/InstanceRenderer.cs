using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>Shows many copies of one mesh in few draw calls; each is culled, and has its level of detail, on its own.</summary>
public sealed class InstanceRenderer(Mesh mesh, Material? material = null) : MeshRenderer(mesh, material)
{
    private readonly List<Matrix4x4> _places = [];

    // Around the copies' origins, and the largest scale among them.
    private Bounds _origins = Bounds.Empty;
    private float _largestScale;
    private int _version;

    /// <summary>Copies shrink away over the last fifth of this distance from the camera.</summary>
    public float Reach { get; set; } = float.PositiveInfinity;

    /// <summary>In world space, regardless of the renderer's own transform.</summary>
    public ReadOnlySpan<Matrix4x4> Places => CollectionsMarshal.AsSpan(_places);

    public override Bounds Bounds => _origins.IsEmpty ? _origins : Bounds.Around(_origins.Centre, _origins.Size + new Vector3(Radius * 2));

    /// <summary>How far any copy reaches from its origin.</summary>
    internal float Radius => Mesh.Bounds.IsEmpty ? 0 : Vector3.Max(-Mesh.Bounds.Min, Mesh.Bounds.Max).Length() * _largestScale;

    internal override int Version => _version;

    public void Add(Matrix4x4 place)
    {
        var scales = new Vector3(place.X.Length(), place.Y.Length(), place.Z.Length());
        if (!Accepts(place.Translation + scales))
            return;

        _places.Add(place);
        _version++;
        _origins = _origins.With(place.Translation);
        _largestScale = MathF.Max(_largestScale, MathF.Max(scales.X, MathF.Max(scales.Y, scales.Z)));
    }

    public void Clear()
    {
        _places.Clear();
        _version++;
        _origins = Bounds.Empty;
        _largestScale = 0;
    }
}
