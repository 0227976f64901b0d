using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brakmoor.Engine.Graphics;

/// <summary>What all drawing with own shaders shares: taking over from raylib, and handing back.</summary>
internal static unsafe class Gpu
{
    /// <summary>Draws what raylib has waiting, so that state may be changed.</summary>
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

    /// <summary>Sends off the commands given so far: a software renderer then colours pixels while more triangles are prepared.</summary>
    public static void Flush()
    {
        if (OpenGl.Flush != null)
            OpenGl.Flush();
    }

    // The one call that raylib does not offer; looked up only once something is drawn.
    private static class OpenGl
    {
        public static readonly delegate* unmanaged<void> Flush = (delegate* unmanaged<void>)Find("glFlush");

        private static nint Find(string name)
        {
            foreach (string library in (string[])["libGL.so.1", "opengl32.dll", "/System/Library/Frameworks/OpenGL.framework/OpenGL"])
            {
                if (NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, name, out nint function))
                    return function;
            }
            return 0;
        }
    }
}
