using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>Issues the draw calls of renderers with the bound program, and counts them.</summary>
internal sealed unsafe class MeshSender
{
    private const int MaxInstances = InstancedRenderer.MaxInstancesPerBatch, TrianglesBetweenFlushes = 16_000;
    private const uint FirstPlaceSlot = 6;

    private readonly Matrix4x4[] _places = new Matrix4x4[MaxInstances];
    private readonly uint _placeBuffer = Rlgl.LoadVertexBuffer(null, MaxInstances * sizeof(Matrix4x4), true);
    private (ShaderProgram? Program, Matrix4x4 Place) _sent;
    private int _unflushed;

    public DrawCount Count { get; set; }

    /// <summary>Sets face culling so that outer faces are visible.</summary>
    public static void Cull(MeshRenderer renderer, bool isMirrored)
    {
        if (renderer.Material.Shading is Shading.Foliage or Shading.Grass or Shading.Shell or Shading.Air)
        {
            Rlgl.DisableBackfaceCulling();
            return;
        }

        bool isInsideOut = isMirrored != renderer.Transform.ToWorld.GetDeterminant() < 0;
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(isInsideOut ? 0 : 1);
    }

    public void Draw(ShaderProgram program, MeshRenderer renderer, int level) =>
        Draw(program, renderer.Mesh, renderer.Transform.ToWorld, level);

    public void Draw(ShaderProgram program, Mesh mesh, in Matrix4x4 place, int level)
    {
        if (_sent != (program, place))
        {
            _sent = (program, place);
            program.Set("place", place);
        }

        foreach (var piece in mesh.Pieces(level))
        {
            piece.Bind();
            Draw(piece.Indices.Length);
        }
    }

    /// <summary>Draws the first <paramref name="corners"/> indices of the bound piece.</summary>
    public void Draw(int corners)
    {
        Rlgl.DrawVertexArrayElements(0, corners, null);
        CountCall(corners / 3);
    }

    /// <summary>Draws the copies that a view sees, each at its own level of detail.</summary>
    public void DrawSeen(InstancedRenderer renderer, in CameraView view)
    {
        for (int level = 0; level < renderer.Mesh.LevelCount; level++)
            DrawCopies(renderer.Mesh.Pieces(level), renderer.Cull(view, level, _places));
    }

    private void DrawCopies(MeshPiece[] pieces, int copies)
    {
        if (copies == 0)
            return;

        fixed (Matrix4x4* first = _places)
            Rlgl.UpdateVertexBuffer(_placeBuffer, first, copies * sizeof(Matrix4x4), 0);
        foreach (var piece in pieces)
        {
            piece.Bind();
            Rlgl.EnableVertexBuffer(_placeBuffer);
            for (uint column = 0; column < 4; column++)
            {
                Rlgl.SetVertexAttribute(FirstPlaceSlot + column, 4, Rlgl.FLOAT, false, sizeof(Matrix4x4), (int)column * sizeof(Vector4));
                Rlgl.SetVertexAttributeDivisor(FirstPlaceSlot + column, 1);
                Rlgl.EnableVertexAttribute(FirstPlaceSlot + column);
            }
            Rlgl.DrawVertexArrayElementsInstanced(0, piece.Indices.Length, null, copies);
            CountCall(piece.Indices.Length / 3 * copies);
        }
    }

    private void CountCall(int triangles)
    {
        Count = new DrawCount(Count.Calls + 1, Count.Triangles + triangles);
        _unflushed += triangles;
        if (_unflushed < TrianglesBetweenFlushes)
            return;

        OpenGl.Flush();
        _unflushed = 0;
    }
}

/// <summary>The draw calls and triangles submitted, including shadows.</summary>
public readonly record struct DrawCount(int Calls, int Triangles);
