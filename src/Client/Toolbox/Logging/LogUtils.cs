namespace MorvelLib.Utils;

/// <summary>Logs with the frame number, for debugging problems of frame order.</summary>
public static class LogUtils
{
    public static void FrameLog(string message) => EngineLog.Info($"{ContainerHolder.World.Clock.Frame} >> {message}");
}
