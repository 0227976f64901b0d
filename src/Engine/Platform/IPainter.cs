namespace Brakmoor.Engine.Platform;

/// <summary>One render layer of a window. It is created and disposed while the window's graphics context exists.</summary>
public interface IPainter : IDisposable
{
    /// <summary>Draws into the window, over what the painters before it drew. The size is in pixels and never zero.</summary>
    void Paint(int width, int height);
}
