using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Graphics;

/// <summary>The few OpenGL calls that raylib lacks. They need an open window; a missing function does nothing.</summary>
internal static unsafe class OpenGl
{
    private const uint None = 0, Renderer = 0x1F01, Texture2D = 0x0DE1, ClipDistance = 0x3000;

    private static readonly string Library =
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    private static readonly delegate* unmanaged<void> FlushCall = (delegate* unmanaged<void>)Find("glFlush");

    private static readonly delegate* unmanaged<uint, int, int, int, int, int, int, int, void> CopyCall =
        (delegate* unmanaged<uint, int, int, int, int, int, int, int, void>)Find("glCopyTexSubImage2D");

    private static readonly delegate* unmanaged<uint, void> EnableCall = (delegate* unmanaged<uint, void>)Find("glEnable");
    private static readonly delegate* unmanaged<uint, void> DisableCall = (delegate* unmanaged<uint, void>)Find("glDisable");

    public static string RendererName =>
        Find("glGetString") is not 0 and var call ? Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)call)(Renderer)) ?? "" : "";

    /// <summary>The connection to the X server through which the window draws; 0 on other systems.</summary>
    public static nint XDisplay => Find("glXGetCurrentDisplay") is not 0 and var call ? ((delegate* unmanaged<nint>)call)() : 0;

    /// <summary>Flushes pending commands, so that a software renderer shades pixels while more triangles are prepared.</summary>
    public static void Flush()
    {
        if (FlushCall != null)
            FlushCall();
    }

    /// <summary>Copies the bound target into the bound texture: its depth if that is a depth texture, otherwise its colour.</summary>
    public static void CopyTargetIntoTexture(int width, int height)
    {
        if (CopyCall != null)
            CopyCall(Texture2D, 0, 0, 0, 0, 0, width, height);
    }

    /// <summary>Whether what has a negative gl_ClipDistance is left out.</summary>
    public static void SetClipping(bool isOn)
    {
        var call = isOn ? EnableCall : DisableCall;
        if (call != null)
            call(ClipDistance);
    }

    /// <summary>Marks the bound target as depth-only. A strict OpenGL 3.3 driver otherwise reports it as incomplete.</summary>
    public static void ExpectNoColour()
    {
        foreach (string name in (string[])["glDrawBuffer", "glReadBuffer"])
        {
            if (Find(name) is not 0 and var call)
                ((delegate* unmanaged<uint, void>)call)(None);
        }
    }

    private static nint Find(string name) => NativeCalls.Find(Library, name);
}
