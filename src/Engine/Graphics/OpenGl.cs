using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Graphics;

/// <summary>The few OpenGL calls that raylib lacks. They need an open window; a missing function does nothing.</summary>
internal static unsafe class OpenGl
{
    private const uint None = 0, Renderer = 0x1F01;

    private static readonly string Library =
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    private static readonly delegate* unmanaged<void> FlushCall = (delegate* unmanaged<void>)Find("glFlush");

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
