namespace MorvelLib.Utils;

/// <summary>Lines for hunting faults that depend on the order of frames.</summary>
public static class LogUtils
{
    public static void FrameLog(string message) => EngineLog.Info($"{ContainerHolder.World.Clock.Frame} >> {message}");
}
