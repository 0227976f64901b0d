namespace Brakmoor.Engine.Rendering;

/// <summary>
/// One mesh in which every vertex follows one bone. Skinning runs on the CPU and only for bones that have changed,
/// which suits small meshes and needs no further shader variants.
/// </summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    private readonly Part[] _parts;
    private Bounds _bounds = Bounds.Empty;
    private int _skinnings;

    internal SkinnedMeshRenderer(IReadOnlyList<MeshRenderer> parts, Material material) : base(parts[0].Mesh, material)
    {
        _parts = [.. parts.SelectMany(part => part.Mesh.Pieces(0).Select(piece => new Part(part.Transform, piece, part.Mesh.Bounds)))];
        Mesh = new Mesh([[.. SplitIntoBatches().Select(Combine)]]);
    }

    /// <summary>Reading it brings the vertices up to date, which the painter therefore does before drawing.</summary>
    public override Bounds Bounds
    {
        get
        {
            Skin();
            return _bounds;
        }
    }

    internal override int Version => HashCode.Combine(base.Version, _skinnings);

    private static MeshPiece Combine(List<Part> parts)
    {
        var vertices = new PackedVertex[parts.Sum(part => part.Source.Vertices.Length)];
        List<ushort> indices = [];
        int next = 0;
        foreach (var part in parts)
        {
            part.FirstVertex = next;
            part.Source.Vertices.CopyTo(vertices, next);
            next += part.Source.Vertices.Length;
            indices.AddRange(part.Source.Indices.Select(index => (ushort)(index + part.FirstVertex)));
        }

        var combined = new MeshPiece(vertices, [.. indices], changesOften: true);
        parts.ForEach(part => part.Combined = combined);
        return combined;
    }

    private IEnumerable<List<Part>> SplitIntoBatches()
    {
        List<Part> batch = [];
        int vertices = 0;
        foreach (var part in _parts)
        {
            if (batch.Count > 0 && vertices + part.Source.Vertices.Length > StaticBatchingVolume.MaxBatchVertexCount)
            {
                yield return batch;
                batch = [];
                vertices = 0;
            }

            batch.Add(part);
            vertices += part.Source.Vertices.Length;
        }

        if (batch.Count > 0)
            yield return batch;
    }

    private void Skin()
    {
        Matrix4x4.Invert(Transform.ToWorld, out var toLocal);
        _bounds = Bounds.Empty;
        foreach (var part in _parts)
        {
            bool isShown = part.Bone.SceneObject is { IsDestroyed: false, IsActiveInHierarchy: true };
            if (isShown)
                _bounds = _bounds.With(part.Bounds.Transformed(part.Bone.ToWorld));

            // A zero matrix collapses a hidden part's triangles into a point.
            if (part.MoveTo(isShown ? part.Bone.ToWorld * toLocal : default))
                _skinnings++;
        }
    }

    private sealed class Part(Transform bone, MeshPiece source, Bounds bounds)
    {
        private Matrix4x4 _pose = Matrix4x4.Identity;

        public Transform Bone => bone;
        public MeshPiece Source => source;
        public Bounds Bounds => bounds;
        public MeshPiece Combined { get; set; } = null!;
        public int FirstVertex { get; set; }

        /// <summary>Returns false if it already has that pose.</summary>
        public bool MoveTo(in Matrix4x4 pose)
        {
            if (pose == _pose)
                return false;

            _pose = pose;
            for (int i = 0; i < source.Vertices.Length; i++)
                Combined.Vertices[FirstVertex + i] = source.Vertices[i].Transformed(pose);
            Combined.VerticesChanged();
            return true;
        }
    }
}
