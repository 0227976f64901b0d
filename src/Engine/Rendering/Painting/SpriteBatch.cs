using System.Runtime.InteropServices;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The visible sprites of a view as one mesh, sorted back to front. Gathering them needs no window.</summary>
internal sealed class SpriteBatch
{
    /// <summary>Beyond this count, the sprites that would be drawn first are dropped.</summary>
    public const int MaxSprites = 8192;

    private const int UsualSprites = 2048;
    private const float CoreWidth = 0.35f;

    /// <summary>The most metres over which a sprite fades into what it touches. More would veil the vehicle inside of a blast.</summary>
    private const float MaxDepth = 1.2f;

    private readonly List<Quad> _quads = new(UsualSprites);
    private readonly List<ulong> _keys = new(UsualSprites);
    private readonly List<int> _order = new(UsualSprites);
    private readonly List<BandPoint> _band = [];
    private IReadOnlyList<Cut> _cuts = [];
    private Vector3 _right, _up;
    private int _oneSmokePuffIn;
    private Style _style;
    private SpriteFrame _bandFrame;

    public Vector3 Eye { get; private set; }

    public MeshPiece Piece { get; } = new(new PackedVertex[MaxSprites * 4], Gpu.QuadIndices(MaxSprites), changesOften: true);

    /// <returns>How many sprites the piece now holds.</returns>
    public int Gather(Stage stage, in CameraView view)
    {
        _quads.Clear();
        _keys.Clear();
        _order.Clear();
        Eye = view.Eye;
        _cuts = view.Camera.Cuts;
        _right = view.Camera.Transform.Right;
        _up = view.Camera.Transform.Up;
        _oneSmokePuffIn = Math.Max(1, view.Quality.OneSmokePuffIn);
        foreach (var renderer in stage.Renderers)
        {
            if (renderer is not SpriteRenderer sprites || !view.Camera.Sees(sprites.SceneObject) || !view.Frustum.Touches(sprites.Bounds))
                continue;

            _style = new Style(sprites);
            sprites.AddTo(this);
        }

        CollectionsMarshal.AsSpan(_keys).Sort(CollectionsMarshal.AsSpan(_order));
        int count = Math.Min(_order.Count, MaxSprites);
        for (int i = 0; i < count; i++)
            MemoryMarshal.Cast<PackedVertex, Quad>(Piece.Vertices.AsSpan())[i] = _quads[_order[_order.Count - count + i]];
        return count;
    }

    /// <summary>Whether the view leaves out a part of the scenery at this point.</summary>
    public bool IsCut(short part, Vector3 point)
    {
        foreach (var cut in _cuts)
        {
            if (cut.Part == part && Plane.DotCoordinate(cut.Front, point) < 0)
                return true;
        }
        return false;
    }

    /// <summary>Returns n, where the renderer should add only every nth sprite. Smoke is made denser to compensate.</summary>
    public int ThinOutSmoke()
    {
        if (_style.Cover < byte.MaxValue || _style.Shape != SpriteShape.Puff)
            return 1;

        _style.Tint.W *= MathF.Sqrt(_oneSmokePuffIn);
        return _oneSmokePuffIn;
    }

    public void AddFacing(Vector3 centre, Vector2 halfSize, float roll, Colour colour, SpriteFrame frame)
    {
        // Big sprites fade out before the camera: there they would veil the view and cost the most.
        float radius = MathF.Max(halfSize.X, halfSize.Y);
        float fade = radius < 0.3f ? 1 : MathX.Clamp01((Vector3.Distance(centre, Eye) - radius - 2.5f) / 4);
        var (sine, cosine) = MathF.SinCos(roll * MathX.Deg2Rad);
        Vector3 right = _right * cosine + _up * sine, up = _up * cosine - _right * sine;
        AddPatch(centre, right * halfSize.X, up * halfSize.Y, colour.Fade(fade), frame with { Depth = radius });
    }

    /// <summary>Adds a sprite that is stretched backwards along its path.</summary>
    public void AddStreak(Vector3 head, Vector3 way, float halfWidth, Colour colour, SpriteFrame frame)
    {
        var across = Vector3.Cross(way, head - Eye).Normalized();
        if (across == Vector3.Zero)
            AddFacing(head, new Vector2(halfWidth), 0, colour, frame);
        else
            AddPatch(head - way / 2, across * halfWidth, way / 2 + way.Normalized() * halfWidth, colour, frame with { Depth = halfWidth });
    }

    /// <summary>A sprite in the x and y axes of a space.</summary>
    public void AddFixed(Vector3 centre, float halfSize, in Matrix4x4 space, Colour colour, SpriteFrame frame) =>
        AddPatch(centre, space.X.AsVector3() * halfSize, space.Y.AsVector3() * halfSize, colour, frame);

    public void ExtendBand(Vector3 point, float width, Colour colour)
    {
        // Smoke thins out before the camera, which may drive right through it.
        if (_style.Shape == SpriteShape.Wisp)
            colour = colour.Fade(MathX.Clamp01((Vector3.Distance(point, Eye) - 7) / 5));
        if (_band.Count == 0 || Vector3.DistanceSquared(_band[^1].Position, point) > 1e-6f)
            _band.Add(new BandPoint(point, width / 2, colour.ToVector4()));
    }

    /// <param name="uvOffset">Shifts the band's noise, 0 to 1.</param>
    public void EndBand(float uvOffset = 0)
    {
        _bandFrame = new SpriteFrame(Colour.ToByte(uvOffset), Fraction: 0);
        for (int i = 1; i < _band.Count; i++)
        {
            AddStretch(i, 1, _style.Tint, nearer: 0);
            if (_style.CoreTint.W > 0)
                AddStretch(i, CoreWidth, _style.CoreTint, nearer: 0.01f);
        }
        _band.Clear();
    }

    private void AddPatch(Vector3 centre, Vector3 right, Vector3 up, Colour colour, SpriteFrame frame)
    {
        var tinted = Colour.FromFloats(colour.ToVector4() * _style.Tint);
        if (tinted.Alpha == 0 || frame.Fraction >= 1)
            return;

        Add(Vector3.Distance(centre, Eye), new Quad(
            Corner(centre - right - up, new(-1, -1), tinted, frame), Corner(centre + right - up, new(1, -1), tinted, frame),
            Corner(centre + right + up, new(1, 1), tinted, frame), Corner(centre - right + up, new(-1, 1), tinted, frame)));
    }

    private void AddStretch(int end, float width, Vector4 tint, float nearer)
    {
        var (fromLeft, fromRight) = BandEdge(end - 1, width, tint);
        var (toLeft, toRight) = BandEdge(end, width, tint);
        float distance = Vector3.Distance((_band[end - 1].Position + _band[end].Position) / 2, Eye);
        Add(MathF.Abs(distance - nearer), new Quad(fromLeft, fromRight, toRight, toLeft));
    }

    private (PackedVertex Left, PackedVertex Right) BandEdge(int index, float width, Vector4 tint)
    {
        var point = _band[index];
        var along = _band[Math.Min(index + 1, _band.Count - 1)].Position - _band[Math.Max(index - 1, 0)].Position;
        var across = Vector3.Cross(along, point.Position - Eye).Normalized() * point.HalfWidth * width;
        var colour = Colour.FromFloats(point.Colour * tint);
        var frame = _style.Shape == SpriteShape.Wisp ? _bandFrame with { Depth = point.HalfWidth } : _bandFrame;

        // The noise along a wisp is tied to the world, so that it does not slide as the tail is cut.
        float run = Vector3.Sum(point.Position);
        return (
            Corner(point.Position - across, new(-1, run), colour, frame),
            Corner(point.Position + across, new(1, run), colour, frame));
    }

    private PackedVertex Corner(Vector3 position, Vector2 uv, Colour colour, SpriteFrame frame) => new()
    {
        Position = position,
        NormalAndEdge = new(new Vector3(frame.Fraction, _style.Warp, frame.Depth / MaxDepth), 0),
        Uv = uv,
        ColourAndLight = colour,
        Gloss = _style.Cover,
        Metal = (byte)(frame.Variant * 97),
        Glow = _style.Glow,
        PaintAndSway = (byte)_style.Shape,
    };

    private void Add(float distance, in Quad quad)
    {
        _keys.Add(DrawList.BackToFront(_style.SortingOrder, distance));
        _order.Add(_quads.Count);
        _quads.Add(quad);
    }

    private readonly record struct Quad(PackedVertex A, PackedVertex B, PackedVertex C, PackedVertex D);

    private readonly record struct BandPoint(Vector3 Position, float HalfWidth, Vector4 Colour);

    /// <summary>What all sprites of one renderer share.</summary>
    private struct Style
    {
        public readonly SpriteShape Shape;
        public readonly int SortingOrder;
        public readonly byte Cover, Glow;
        public readonly float Warp;
        public readonly Vector4 CoreTint;
        public Vector4 Tint;

        public Style(SpriteRenderer renderer)
        {
            var material = renderer.Material;
            var opacity = new Vector4(1, 1, 1, material.GetFloat(MaterialProperty.Transparency));
            Shape = renderer.Shape;
            SortingOrder = renderer.SortingOrder;
            Cover = Colour.ToByte(material.GetFloat(MaterialProperty.Cover));
            Glow = Colour.ToByte(material.GetFloat(MaterialProperty.Glow) * material.GetFloat(MaterialProperty.Brightness));
            Warp = material.GetFloat(MaterialProperty.WarpScale);
            Tint = material.GetVector(MaterialProperty.Colour) * opacity;
            CoreTint = material.GetVector(MaterialProperty.SecondColour) * opacity;
        }
    }
}
