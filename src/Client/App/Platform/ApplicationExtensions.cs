namespace Brakmoor.Client.App;

/// <summary>The program as a whole.</summary>
public static class ApplicationExtensions
{
    /// <summary>Ends the program after this frame, by the same road as closing the window: all is saved.</summary>
    public static void FullQuit() => ContainerHolder.World.Application.Quit();
}
