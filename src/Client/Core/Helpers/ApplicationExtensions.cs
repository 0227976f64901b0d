namespace Brakmoor.Client.Core;

/// <summary>Application-wide actions.</summary>
public static class ApplicationExtensions
{
    /// <summary>Quits after this frame, as closing the window does: everything is saved.</summary>
    public static void FullQuit() => ContainerHolder.World.Application.Quit();
}
