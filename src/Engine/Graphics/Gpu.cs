using Raylib_cs;

namespace Brakmoor.Engine.Graphics;

/// <summary>Shared helpers for drawing with our own shaders: taking the GL state over from raylib and handing it back.</summary>
internal static class Gpu
{
    /// <summary>Flushes raylib's pending batch, so that state can be changed.</summary>
    public static void TakeOver()
    {
        Rlgl.DrawRenderBatchActive();
        GpuHandle.ReleaseAbandoned();
    }

    /// <summary>Leaves the state that raylib's own drawing expects, with the screen as the target.</summary>
    public static void HandBack()
    {
        DrawToScreen();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableColorBlend();
    }

    public static void DrawToScreen()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    /// <summary>Returns the indices of two triangles per quad, for quads with consecutive vertices.</summary>
    public static ushort[] QuadIndices(int quads)
    {
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        ushort[] indices = new ushort[quads * corners.Length];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / corners.Length * 4 + corners[i % corners.Length]);
        return indices;
    }
}
