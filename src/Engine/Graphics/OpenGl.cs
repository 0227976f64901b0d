using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Graphics;

/// <summary>The few calls to the driver that raylib does not offer. They need an open window; one that is not found does nothing.</summary>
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

    /// <summary>Sends off the commands given so far: a software renderer then colours pixels while more triangles are prepared.</summary>
    public static void Flush()
    {
        if (FlushCall != null)
            FlushCall();
    }

    /// <summary>Says that the bound target has only a depth. Until then, a strict driver of version 3.3 takes it for incomplete.</summary>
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
