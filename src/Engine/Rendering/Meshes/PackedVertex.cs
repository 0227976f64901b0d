using System.Runtime.InteropServices;
using Brakmoor.Engine.Modelling;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>The vertex layout on the GPU and in baked mesh files. Must match vertex.glsl.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct PackedVertex
{
    public const int Size = 36;

    // A full signed byte of travel, in metres.
    private const float LongestTravel = 0.5f;
    private const int SignedByte = 0x1400;

    // A part's number takes two bytes of this many values; see vertex.glsl.
    private const int PartDigit = 127;

    public Vector3 Position;
    public SignedBytes NormalAndEdge;
    public Vector2 Uv;
    public Colour ColourAndLight;
    public byte Gloss, Metal, Glow, PaintAndSway;
    public SignedBytes TravelAndTrack;

    public PackedVertex(in Vertex vertex)
    {
        var surface = vertex.Surface;
        Position = vertex.Position;
        NormalAndEdge = new SignedBytes(vertex.Normal, vertex.Edge * surface.Wear);
        Uv = vertex.Uv;
        ColourAndLight = new Colour(surface.Colour).WithOpacity(vertex.Light);
        Gloss = Colour.ToByte(surface.Gloss);
        Metal = Colour.ToByte(surface.Metal);
        Glow = Colour.ToByte(surface.Glow);
        PaintAndSway = (byte)((int)surface.Paint | (int)(MathX.Clamp01(surface.Sway) * 63) << 2);
        TravelAndTrack = vertex.Track == TrackSide.None
            ? new SignedBytes(new Vector3(vertex.Lamplight, vertex.Part % PartDigit / 127f, vertex.Part / PartDigit / 127f), 0)
            : new SignedBytes(vertex.Travel / LongestTravel, (int)vertex.Track);
    }

    public readonly PackedVertex Transformed(in Matrix4x4 matrix)
    {
        var normal = Vector3.TransformNormal(new Vector3(NormalAndEdge.X, NormalAndEdge.Y, NormalAndEdge.Z), matrix).Normalized();
        return this with
        {
            Position = Vector3.Transform(Position, matrix),
            NormalAndEdge = new SignedBytes(normal, NormalAndEdge.W / (float)sbyte.MaxValue),
        };
    }

    /// <summary>Declares the vertex attributes of the currently bound buffer.</summary>
    public static void Describe()
    {
        Attribute(0, 3, Rlgl.FLOAT, 0);
        Attribute(1, 4, SignedByte, 12);
        Attribute(2, 2, Rlgl.FLOAT, 16);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, 24);
        Attribute(4, 4, Rlgl.UNSIGNED_BYTE, 28);
        Attribute(5, 4, SignedByte, 32);

        static void Attribute(uint slot, int count, int type, int offset)
        {
            Rlgl.SetVertexAttribute(slot, count, type, type != Rlgl.FLOAT, Size, offset);
            Rlgl.EnableVertexAttribute(slot);
        }
    }

    /// <summary>Four values of -1 to 1.</summary>
    public readonly struct SignedBytes(Vector3 vector, float fourth)
    {
        public readonly sbyte X = Pack(vector.X), Y = Pack(vector.Y), Z = Pack(vector.Z), W = Pack(fourth);

        private static sbyte Pack(float value) => (sbyte)MathF.Round(MathX.Clamp(value, -1, 1) * sbyte.MaxValue);
    }
}
